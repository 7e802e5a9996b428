/*
 * Checks passedOf with queues written as strings, one letter for the key of each entry: 'abcd'
 * followed by 'dxy' means that a, b and c have been on stage.
 */
import { stageEntry } from '../../shared/outlet/stage-entry';
import { passedOf } from './missed-turns';

const queue = (keys: string) => [...keys].map((key) => stageEntry({ key, type: 'single' }));

it.each([
  ['the next singer', 'abc', 'bc', 'a'],
  ['a phone that has slept', 'abcd', 'dxy', 'abc'],
  ['a song given up further down', 'abc', 'ac', ''],
  ['an empty queue', 'ab', '', 'ab'],
])('after %s, the queue tells who has been on stage', (_, before, now, passed) => {
  expect(passedOf(queue(before), queue(now)).map(({ key }) => key)).toEqual([...passed]);
});
