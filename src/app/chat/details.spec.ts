/*
 * Checks `sidesOf` from both seats of one record, with numbers and booleans mixed as switches.
 */
import { Details, sidesOf } from './details';

const details: Details = {
  user1: '1',
  user1_name: 'Mei',
  block: 1,
  mute: 0,
  pin: 0,
  user_title: { English: 'diva.png' },
  user2: '2',
  user2_name: 'Arif',
  block2: 0,
  mute2: true,
  pin2: 1,
};

// `block: 1` is the first one's own, `mute2` and `pin2` the second's. Only Mei has a title, so she
// sees none on Arif.
it.each([
  ['first', '1', 'Arif', undefined, { block: true, mute: false, pin: false }],
  ['second', '2', 'Mei', 'diva.png', { block: false, mute: true, pin: true }],
])('the %s of a conversation sees the other one, and own settings', (_, uid, name, user_title, own) => {
  const sides = sidesOf(details, uid);
  expect([sides.partner.name, sides.partner.user_title, sides.own]).toEqual([name, user_title, own]);
});
