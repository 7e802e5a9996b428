/*
 * Checks the merge of an old list with a newer one: b has gone yet stays, c takes its newer
 * record.
 */
import { settled } from './settled';

it('an open list keeps everybody in place, and grows at its end', () => {
  const before = [{ id: 'a' }, { id: 'b' }, { id: 'c' }];
  const now = [{ id: 'new' }, { id: 'c', name: 'Mei' }, { id: 'a' }];
  const shown = [{ id: 'a' }, { id: 'b' }, { id: 'c', name: 'Mei' }, { id: 'new' }];
  expect(settled(before, now, ({ id }) => id)).toEqual(shown);
});
