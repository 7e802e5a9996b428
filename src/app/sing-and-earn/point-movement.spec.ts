/*
 * Checks the sign, the grouping of digits and the rounding to one decimal, where 12.25 goes up to
 * 12.3.
 */
import { signedPoints } from './point-movement';

it.each([
  ['sing', 1234.56, '+1,234.6'],
  ['sing', 12.25, '+12.3'],
  ['transfer', 500, '-500'],
  ['withdraw', 1000, '-1,000'],
  ['rpburnlog', -50, '+50'],
  ['rpburnlog', 50, '-50'],
])('writes what came in with a plus: %s of %d', (type, kpoint, shown) => {
  expect(signedPoints({ type, kpoint, date: 1 })).toBe(shown);
});
