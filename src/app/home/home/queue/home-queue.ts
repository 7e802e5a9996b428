import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap, timer } from 'rxjs';
import { Edition } from '../../../core/edition';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Guest } from '../../../core/user/guest';
import { giftSlotEntry, repeatedKeys, withGiftSlot } from './queue-order';

/** A queue that is replaced is empty for a moment. */
const patienceMs = 500;

export interface QueueRow {
  entry: StageEntry;
  /** One booking too many of the same singer. */
  repeated: boolean;
  /** The place that an entry moved to the front would take. */
  first: boolean;
}

/** The queue as the Home tab shows it. The page provides it, so that it follows the outlet while the page lives. */
@Injectable()
export class HomeQueue {
  private readonly international = inject(Edition).is('international');
  private readonly guest = inject(Guest);
  private readonly entries = toSignal(
    inject(OutletQueue).entries.pipe(
      switchMap((entries, index) =>
        entries.length || !index ? of(entries) : timer(patienceMs).pipe(map(() => entries)),
      ),
    ),
  );

  /** Undefined until the queue has arrived. */
  readonly length = computed(() => this.entries()?.length);
  /** The guest is on stage, or will be. */
  readonly hasOwn = computed(() => {
    const uid = this.guest.uid();
    return !!this.entries()?.some(({ performers }) => performers.some((singer) => singer.uid === uid));
  });
  readonly onStage = computed<StageEntry | undefined>(() => {
    const [first] = this.entries() ?? [];
    // In China an open express slot waits for a singer even at the head of the queue.
    const waits = !this.international && first?.look === 'open' && first.kind === 'express';
    return waits ? undefined : first;
  });

  private readonly waiting = computed<QueueRow[]>(() => {
    const entries = this.entries() ?? [];
    const repeated = this.international ? repeatedKeys(entries) : undefined;
    const spacing = Number(this.guest.outlet().gslot?.slot) || (this.international ? 3 : 2);
    const queue = this.guest.giftSlots() ? withGiftSlot(entries, spacing) : entries;
    const behind = this.onStage() ? queue.slice(1) : queue;
    const first = behind.find((entry) => entry !== giftSlotEntry);
    return behind.map((entry) => ({
      entry,
      repeated: entry.repeated || !!repeated?.has(entry.key),
      first: entry === first,
    }));
  });

  /** What waits behind the stage, with the place of the next gift slot. A row that has not changed is the same again. */
  readonly rows = linkedSignal<QueueRow[], QueueRow[]>({
    source: this.waiting,
    computation: (rows, previous) => {
      const former = new Map(previous?.value.map((row) => [row.entry, row]));
      return rows.map((row) => {
        const same = former.get(row.entry);
        return same?.repeated === row.repeated && same.first === row.first ? same : row;
      });
    },
  }).asReadonly();

  /** Whether a song is still to come. */
  waits({ key }: StageEntry): boolean {
    return this.rows().some(({ entry }) => entry.key === key);
  }

  /** The entries whose options are open; a queue that moved closes them, so that no tap meets another's row. */
  private readonly opened = linkedSignal<unknown, ReadonlySet<string>>({
    source: this.entries,
    computation: () => new Set(),
  });

  isOpen(key: string): boolean {
    return this.opened().has(key);
  }

  toggle(key: string): void {
    this.opened.update(
      (keys) => new Set(keys.has(key) ? [...keys].filter((other) => other !== key) : [...keys, key]),
    );
  }
}
