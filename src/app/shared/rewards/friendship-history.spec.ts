/*
 * Checks when the house's day turns, and that meetings are kept for each guest apart.
 */
import { haveMet, nextSixAM, rememberMeeting } from './friendship-history';

it.each([
  ['before six, the same day', 5, 59, 12],
  ['from six on, the next', 6, 0, 13],
])('the day of the house begins at six: %s', (_, hour, minute, day) => {
  expect(new Date(nextSixAM(new Date(2025, 2, 12, hour, minute)))).toEqual(new Date(2025, 2, day, 6));
});

it('remembers who has met whom today, for each guest of the phone', () => {
  rememberMeeting('mei', 'arif');
  rememberMeeting('mei', 'ploy');
  expect([haveMet('mei', 'arif'), haveMet('mei', 'ploy'), haveMet('arif', 'mei')]).toEqual([
    true,
    true,
    false,
  ]);
  // Asked at the very end of the meeting's time, which no longer counts as lying ahead.
  expect(haveMet('mei', 'arif', nextSixAM())).toBe(false);
});
