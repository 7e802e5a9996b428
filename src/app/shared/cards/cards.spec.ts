/*
 * Pins down the file name of a shared card and the address that gets round a cached picture. Month
 * 6 is July, and half past midnight reads 1230AM.
 */
import { sharedName } from './card-pictures';
import { freshAddress } from './fresh-picture';

it.each([
  [new Date(2024, 6, 25, 15, 45), 'KARVIO250720240345PM.png'],
  [new Date(2024, 6, 25, 0, 30), 'KARVIO250720241230AM.png'],
])('names a shared card after %s', (now, name) => {
  expect(sharedName(now)).toBe(name);
});

it.each([
  ['https://a/b.png', 'https://a/b.png?not-from-cache-please'],
  ['https://a/b.png?w=2', 'https://a/b.png?w=2&not-from-cache-please'],
  ['data:image/png;base64,AA==', 'data:image/png;base64,AA=='],
])('asks anew for %s', (url, fresh) => {
  expect(freshAddress(url)).toBe(fresh);
});
