import { dayMs, daysLeft, isoDay } from './days';

it('counts the days left to the nearest, never below none', () => {
  expect(
    [-3 * dayMs, 0.4 * dayMs, 0.6 * dayMs, 7 * dayMs].map((left) => daysLeft(1e12 + left, 1e12)),
  ).toEqual([0, 0, 1, 7]);
});

it.each([
  ['2001-05-31T00:00:00Z', '2001-05-31'],
  [991267200000, '2001-05-31'],
  ['991267200000', '2001-05-31'],
  [8.64e15 + 1, ''],
  [undefined, ''],
])('%s is the day "%s"', (day, written) => expect(isoDay(day)).toBe(written));
