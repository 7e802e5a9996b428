import { Observable, filter, map, pairwise } from 'rxjs';
import { StageEntry } from './stage-entry';

/**
 * Emits when a place in the queue comes on stage, leaves the queue, or is no longer what the guest is asked about: the
 * question ends with it. Where that was so before, the answer says it in words.
 */
export function waitsNoMore(
  entries: Observable<StageEntry[]>,
  key: string,
  fits = (_: StageEntry) => true,
): Observable<unknown> {
  // An open slot can be taken at the head of the queue, too.
  const waits = (entry: StageEntry, place: number) =>
    entry.key === key && (place > 0 || entry.look === 'open') && fits(entry);
  return entries.pipe(
    map((now) => now.some(waits)),
    pairwise(),
    filter(([before, now]) => before && !now),
  );
}
