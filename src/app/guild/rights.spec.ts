/*
 * Checks how rights are read from the text of a role and how roles are ranked.
 */
import { may, ownAuthority, rankOf } from './rights';

// The text 'null' parses without an error, and the cut-off one throws; both must grant nothing.
it.each([
  ['{"name":"Deputy","expelMembers":true}', true],
  ['{"expelMembers":1}', true],
  ['{"expelMembers":"1"}', true],
  ['{"expelMembers":"0"}', false],
  ['{"expelMembers":"true"}', false],
  ['{"name":"Guild Master"}', false],
  ['null', false],
  ['{"expelMembers":', false],
  [undefined, false],
])('%s lets somebody expel members: %s', (text, granted) => {
  expect(may(ownAuthority(text), 'expelMembers')).toBe(granted);
});

it('knows the order of the roles', () => {
  // The ranks are 4, 5, 1 and 0: Visitor is not among the five roles.
  const shown = ['Member', 'Visitor', 'Deputy', 'Guild Master'].sort((a, b) => rankOf(a) - rankOf(b));
  expect(shown).toEqual(['Guild Master', 'Deputy', 'Member', 'Visitor']);
});
