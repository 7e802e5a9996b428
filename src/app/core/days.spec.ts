import { dayMs, daysLeft } from './days';

it('counts the days left to the nearest, never below none', () => {
  expect(
    [-3 * dayMs, 0.4 * dayMs, 0.6 * dayMs, 7 * dayMs].map((left) => daysLeft(1e12 + left, 1e12)),
  ).toEqual([0, 0, 1, 7]);
});
