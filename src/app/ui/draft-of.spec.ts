/*
 * Changes one field of a draft, reloads its record with another field changed, and expects both
 * changes in the draft.
 */
import { signal } from '@angular/core';
import { draftOf } from './draft-of';

it('a record that is loaded anew leaves alone what the guest has typed', () => {
  const stored = signal({ name: 'Mei', job: '' });
  const draft = draftOf(stored);
  draft.set({ ...draft(), name: 'Mei Lin' });
  stored.set({ name: 'Mei', job: 'Singer' });
  expect(draft()).toEqual({ name: 'Mei Lin', job: 'Singer' });
});
