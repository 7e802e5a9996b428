/*
 * Pins down the rounding and the limits of the day helpers with fixed moments.
 */
import { dayAge, dayMs, daysLeft, isoDay } from './days';

it('counts the days left to the nearest, never below none', () => {
  expect(
    [-3 * dayMs, 0.4 * dayMs, 0.6 * dayMs, 7 * dayMs].map((left) => daysLeft(1e12 + left, 1e12)),
  ).toEqual([0, 0, 1, 7]);
});

// A Date reaches 8.64e15 ms at most, so one more is no day.
it.each([
  ['2001-05-31T00:00:00Z', '2001-05-31'],
  [991267200000, '2001-05-31'],
  ['991267200000', '2001-05-31'],
  [8.64e15 + 1, ''],
  [undefined, ''],
])('%s is the day "%s"', (day, written) => expect(isoDay(day)).toBe(written));

const january = (day: number, hour: number, minute = 0) => new Date(2027, 0, day, hour, minute).getTime();

// From the 4th at 10:00 to the 10th at 10:00 is 6 days, still "week"; one millisecond more rounds
// up to 7, "older". A date ahead of now counts as "older" too.
it.each([
  [january(10, 0, 5), january(10, 23), 'today'],
  [january(9, 23, 30), january(10, 8), 'yesterday'],
  [january(9, 9), january(10, 10), 'week'],
  [january(4, 10), january(10, 10), 'week'],
  [january(4, 10) - 1, january(10, 10), 'older'],
  [january(11, 10), january(10, 10), 'older'],
])('what was at %i is at %i of: %s', (date, now, age) => {
  expect(dayAge(date, now)).toBe(age);
});
