/*
 * Checks how hobbies read in several languages and when two are the same, with the table's first
 * row as each edition keeps it.
 */
import { hobbies, hobbyText, isSameHobby } from './hobbies';

const [boardGame] = hobbies(false);
const [chinaBoardGame] = hobbies(true);

it.each([
  [boardGame, 'English', '🎤 Board game'],
  [boardGame, 'Cantonese', '🎤 桌遊'],
  [chinaBoardGame, 'Chinese', '🎤 桌游'],
  [chinaBoardGame, 'Thailand', '🎤 เกมกระดาน'],
  [chinaBoardGame, 'Japanese', '🎤 Board game'],
  ['Stamps', 'Chinese', 'Stamps'],
  [{ Chinese: '集邮' }, 'English', ''],
])('%o reads in %s: %s', (hobby, language, text) => expect(hobbyText(hobby, language)).toBe(text));

it('a hobby is found again, also as an earlier version of the app has stored it', () => {
  // The blank at the end does not count, since hobbyText trims both texts before they are
  // compared.
  expect(isSameHobby(chinaBoardGame, { English: '🎤 Board game ' })).toBe(true);
  expect(isSameHobby(chinaBoardGame, '🎤 Board game')).toBe(false);
  expect(isSameHobby(boardGame, boardGame)).toBe(true);
});
