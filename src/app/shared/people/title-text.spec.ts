/*
 * Checks the fallbacks of titleText: an empty text, as for Vietnamese, and a missing one, as for
 * Thailand, both give the English.
 */
import { titleText } from './title-text';

const text = { English: 'Voice', Chinese: '声', Japanese: '声優', Vietnamese: '' };

it.each([
  ['English', 'Voice'],
  ['Chinese', '声'],
  ['Cantonese', '聲'],
  ['Traditional', '聲'],
  ['Japanese', '声優'],
  ['Vietnamese', 'Voice'],
  ['Thailand', 'Voice'],
])('reads a title in %s', (language, expected) => {
  expect(titleText(text, language, () => '聲')).toBe(expected);
});
