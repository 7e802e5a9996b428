/*
 * Checks when waitsNoMore ends a question about the place with the key '2'. Each case sends two
 * snapshots of the queue, because the first only gives the state to compare with, and counts what
 * comes out.
 */
import { Subject } from 'rxjs';
import { StageEntry, stageEntry } from './stage-entry';
import { waitsNoMore } from './waits-no-more';

const song = (key: string) => stageEntry({ key, type: 'single', singeruid: 'me' });
const open = (key: string) => stageEntry({ key, type: 'replacesong' });
const isOpen = ({ look }: StageEntry) => look === 'open';

// A place that moves up still waits at index 1, while an open one waits even at index 0.
it.each([
  ['is called', [song('1'), song('2')], [song('2')], undefined, 1],
  ['leaves the queue', [song('1'), song('2')], [song('1')], undefined, 1],
  ['moves up', [song('1'), song('3'), song('2')], [song('3'), song('2')], undefined, 0],
  ['was gone before', [song('1')], [song('3')], undefined, 0],
  ['is taken', [song('1'), open('2')], [song('1'), song('2')], isOpen, 1],
  ['is still open at the head', [song('1'), open('2')], [open('2')], isOpen, 0],
])('a question about a place that %s ends: %#', (_, before, now, fits, times) => {
  const entries = new Subject<StageEntry[]>();
  const end = vi.fn();
  waitsNoMore(entries, '2', fits).subscribe(end);
  entries.next(before);
  entries.next(now);
  expect(end).toHaveBeenCalledTimes(times);
});
