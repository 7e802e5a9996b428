/*
 * Checks units and rounding at their edges: 89 minutes make 1 hour, 90 make 2.
 */
import { ageOf } from './age';

it.each([
  [59_000, undefined],
  [119_000, { count: 1, unit: 'minute' }],
  [89 * 60_000, { count: 1, unit: 'hour' }],
  [90 * 60_000, { count: 2, unit: 'hour' }],
  [(23 * 60 + 40) * 60_000, { count: 24, unit: 'hour' }],
  [25 * 3_600_000, { count: 1, unit: 'day' }],
])('%i ms read as %o', (age, text) => {
  expect(ageOf(0, age)).toEqual(text);
});
