/*
 * Checks the order of choice: the guest's language, then English; plain text stays, and nothing
 * gives empty text.
 */
import { inLanguage } from './by-language';

it.each([
  ['Thailand', { English: 'Hi', Thailand: 'สวัสดี' }, 'สวัสดี'],
  ['Thailand', { English: 'Hi', Chinese: '你好' }, 'Hi'],
  ['Thailand', 'Hello', 'Hello'],
  ['Thailand', undefined, ''],
])('a guest who reads %s gets of %o "%s"', (language, text, shown) => {
  expect(inLanguage(text, language)).toBe(shown);
});
