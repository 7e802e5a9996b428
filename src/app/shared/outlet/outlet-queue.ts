import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  defer,
  distinctUntilChanged,
  map,
  of,
  shareReplay,
  switchMap,
} from 'rxjs';
import { Edition } from '../../core/edition';
import { RealtimeDatabase } from '../../core/realtime/database';
import { ChinaSongQueueItem, SongQueueItem } from '../../core/records/outlet';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Visit } from '../../core/session/visit';
import { StageEntry, chinaStageEntry, stageEntry } from './stage-entry';
import { Languages } from '../../core/texts/languages';

/** Guests' phones write into the queue: one that somebody has filled up must not hold the others up. */
const longest = 200;

/** The live song queue of the outlet where the guest is, the same for both editions. One that cannot be read never comes. */
@Injectable({ providedIn: 'root' })
export class OutletQueue {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly database = inject(RealtimeDatabase);
  private readonly visit = inject(Visit);

  private readonly known = new Map<string, { text: string; entry: StageEntry }>();

  /** In the order of the queue, the entry on stage first. An entry that has not changed is the same object again. */
  readonly entries = this.queue(longest).pipe(
    shareReplay({ bufferSize: 1, refCount: true }),
    catchError(() => EMPTY),
  );

  /** The entry on stage. It costs a phone no more than that one entry, unless that cannot be read. */
  readonly onStage: Observable<StageEntry | undefined> = this.queue(1).pipe(
    switchMap(([first]) => (first ? of(first) : this.entries.pipe(map(([next]) => next)))),
    distinctUntilChanged(),
    catchError(() => EMPTY),
  );

  private queue(length: number): Observable<StageEntry[]> {
    return defer(() => {
      const items: Observable<(SongQueueItem | ChinaSongQueueItem)[]> = this.edition.is('china')
        ? this.visit.queue
        : this.items(length);
      return items.pipe(
        map((list) => soundRecords<SongQueueItem | ChinaSongQueueItem>(list, 'key', 'type')),
        map((list) => list.flatMap((item) => this.entryOf(item) ?? [])),
      );
    });
  }

  private items(length: number): Observable<SongQueueItem[]> {
    // Whoever is at no outlet sees an empty stage.
    if (!this.here.location) return of([]);
    return this.database
      .children<SongQueueItem>(this.here.ofOutlet('SongList'), { first: length })
      .pipe(map((children) => children.map(({ key, value }) => ({ ...Object(value), key }))));
  }

  /** One that nobody can read is left out: it must not cost the others their place. */
  private entryOf(record: SongQueueItem | ChinaSongQueueItem): StageEntry | undefined {
    const item = { ...record, key: String(record.key) };
    const language = this.languages.current();
    const text = language + JSON.stringify(item);
    const former = this.known.get(item.key);
    if (former?.text === text) return former.entry;
    try {
      const entry = this.edition.is('china')
        ? chinaStageEntry(item as ChinaSongQueueItem, language)
        : stageEntry(item as SongQueueItem);
      this.known.set(item.key, { text, entry });
      return entry;
    } catch {
      console.warn('An odd entry of the queue was left out.');
      return undefined;
    }
  }
}
