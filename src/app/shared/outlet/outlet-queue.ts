import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, distinctUntilChanged, map, of, shareReplay } from 'rxjs';
import { Edition } from '../../core/edition';
import { RealtimeDatabase, Selection } from '../../core/realtime/database';
import { ChinaSongQueueItem, SongQueueItem } from '../../core/records/outlet';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { StageEntry, chinaStageEntry, stageEntry } from './stage-entry';
import { Languages } from '../../core/texts/languages';

/** The live song queue of the outlet where the guest is, the same for both editions. One that cannot be read never comes. */
@Injectable({ providedIn: 'root' })
export class OutletQueue {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly database = inject(RealtimeDatabase);
  private readonly chinaData = inject(ChinaDataService);

  /** In the order of the queue, the entry on stage first. An entry that has not changed is the same object again. */
  readonly entries = this.queue().pipe(
    shareReplay({ bufferSize: 1, refCount: true }),
    catchError(() => EMPTY),
  );

  /** The entry on stage; it costs a phone no more than that one entry. */
  readonly onStage: Observable<StageEntry | undefined> = this.queue({ first: 1 }).pipe(
    map(([first]) => first),
    distinctUntilChanged(),
    catchError(() => EMPTY),
  );

  private queue(selection?: Selection): Observable<StageEntry[]> {
    return defer(() => {
      const known = new Map<string, { text: string; entry: StageEntry }>();
      const items: Observable<(SongQueueItem | ChinaSongQueueItem)[]> = this.edition.is('china')
        ? this.chinaData.currentSongList
        : this.items(selection);
      return items.pipe(
        map((list) => soundRecords<SongQueueItem | ChinaSongQueueItem>(list, 'key', 'type')),
        map((list) => list.flatMap((item) => this.entryOf(item, known) ?? [])),
      );
    });
  }

  private items(selection?: Selection): Observable<SongQueueItem[]> {
    // Whoever is at no outlet sees an empty stage.
    if (!this.here.location) return of([]);
    return this.database
      .children<SongQueueItem>(this.here.ofOutlet('SongList'), selection)
      .pipe(map((children) => children.map(({ key, value }) => ({ ...Object(value), key }))));
  }

  /** One that nobody can read is left out: it must not cost the others their place. */
  private entryOf(
    record: SongQueueItem | ChinaSongQueueItem,
    known: Map<string, { text: string; entry: StageEntry }>,
  ): StageEntry | undefined {
    const item = { ...record, key: String(record.key) };
    const text = JSON.stringify(item);
    const former = known.get(item.key);
    if (former?.text === text) return former.entry;
    try {
      const entry = this.edition.is('china')
        ? chinaStageEntry(item as ChinaSongQueueItem, this.languages.current())
        : stageEntry(item as SongQueueItem);
      known.set(item.key, { text, entry });
      return entry;
    } catch {
      console.warn('An odd entry of the queue was left out.');
      return undefined;
    }
  }
}
