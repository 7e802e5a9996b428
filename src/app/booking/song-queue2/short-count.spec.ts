/*
 * Checks the shortening at its edges, such as 999, which rounds to 1k.
 */
import { shortCount } from './short-count';

it.each([
  [undefined, '0'],
  [45, '45'],
  [123, '0.1k'],
  [999, '1k'],
  [1_234, '1.2k'],
  [56_000, '56k'],
  [1_500_000, '1.5m'],
])('shortens %s to %s', (count, text) => {
  expect(shortCount(count)).toBe(text);
});
