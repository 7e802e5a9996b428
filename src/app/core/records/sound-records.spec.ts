/*
 * Feeds soundRecords mixed, keyed and non-list input: an entry stays only if it is an object whose
 * `uid` is not null.
 */
import { soundRecords } from './sound-records';

const mei = { uid: 'mei' };
it.each([
  ['an array', [null, mei, 'x', {}, { uid: null }, 7]],
  ['children by key', { a: mei, b: true }],
])('one odd entry of %s costs no other', (_, list) =>
  expect(soundRecords(list, 'uid' as never)).toEqual([mei]),
);

it.each([undefined, null, 'text', 5])('%s is no list, and holds nothing', (list) =>
  expect(soundRecords(list)).toEqual([]),
);
