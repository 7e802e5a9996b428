/*
 * Pins where `shortPoints` changes units, its answer for missing points and its stop at T.
 */
import { shortPoints } from './short-points';

it.each([
  [undefined, '0'],
  [999, '999'],
  [1000, '1K'],
  [1234, '1.234K'],
  [4_567_891, '4.567891M'],
  [999_999, '999.999K'],
  [5e15, '5000T'],
])('%s points read %s', (points, text) => {
  expect(shortPoints(points)).toBe(text);
});
