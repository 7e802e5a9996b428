/*
 * Checks the text about a subscription's end and the percentage for its bar, with fixed times in
 * place of the clock.
 */
import { timeGone, renewal } from './renewal';

const hours = (count: number) => count * 3_600_000;

// With now at 0, 25 hours make one whole day. The term from hour 48 to 96 has not begun, so it
// counts from its start: two days.
it.each([
  [{ startAt: 0, endAt: hours(25), statusText: 'ACTIVE' }, 'Renew_in_day', 1],
  [{ startAt: 0, endAt: hours(25), statusText: 'EXPIRED' }, 'Expired_in_day', 1],
  [{ startAt: 0, endAt: hours(24) - 60_000, statusText: 'ACTIVE' }, 'Renew_in_time', '23H 59M'],
  [{ startAt: hours(48), endAt: hours(96), statusText: 'ACTIVE' }, 'Renew_in_day', 2],
  [{ startAt: -2, endAt: -1, statusText: 'ACTIVE' }, 'Subscription Expired', undefined],
])('%o reads %s %s', (subscription, text, time) => {
  expect(renewal(subscription, 0)).toEqual({ text: `new_subscription.${text}`, time });
});

it('the bar of a subscription fills with its days', () => {
  const now = hours(24 * 10);
  expect(timeGone({ startAt: 0, endAt: hours(24 * 30) }, now)).toBeCloseTo(33.3, 1);
  expect(timeGone({ startAt: 5, endAt: 5 }, now)).toBe(0);
  // Missing times count as 0, which makes a term without length.
  expect(timeGone({}, now)).toBe(0);
});
