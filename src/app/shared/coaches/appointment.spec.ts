/*
 * Checks which sessions still count as to come and what the scanned link holds. The table rows
 * spread at most one changed field over a valid session, or ask for a partner, so a wrong count
 * points to a single condition.
 */
import { Appointment, sessionCode, upcoming } from './appointment';

/**
 * The comparison with now is strict: 1001 is still to come, 1000 is not.
 */
const now = 1000;
const agreed: Appointment = {
  id: 17,
  angel_id: '9',
  user_id: '4',
  asking_price: 300,
  location_name: 'Riverside 12',
  time: now + 1,
  user_agreement: 'accepted',
  completed: 0,
};

it.each<[string, Partial<Appointment>, partner: string | undefined, number]>([
  ['agreed, with whomever', {}, undefined, 1],
  ['agreed with this partner', {}, '9', 1],
  ['with somebody else', {}, '5', 0],
  ['of others', { user_id: '5' }, undefined, 0],
  ['not answered yet', { user_agreement: false }, undefined, 0],
  ['that has taken place', { completed: 1 }, undefined, 0],
  ['whose time has come', { time: now }, undefined, 0],
])('counts a session %s', (_, changes, partner, count) => {
  // The guest is the number 4 and the record holds '4', so the match has to work across types.
  expect(upcoming([{ ...agreed, ...changes }], 4, partner, now)).toHaveLength(count);
});

it('begins with a code that names the session and both', () => {
  expect(sessionCode(agreed)).toMatch(/^https:[^?]+\?id=17&sender=4&angel_id=9&type=angel$/);
});
