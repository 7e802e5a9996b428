import { Injectable, inject, signal } from '@angular/core';
import { oneAtATime } from '../../../core/one-at-a-time';
import { SlotKind } from '../../../shared/outlet/slot-kinds';
import { SlotSongs } from '../../../shared/outlet/slot-songs';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { CancelSong } from './cancel-song';
import { GiveSlot } from './give-slot';
import { MoveFront } from './move-front';
import { ReportSong } from './report-song';
import { TakeSlot } from './take-slot';
import { UseGiftSlot } from './use-gift-slot';

/** Everything that a guest can do with a place of the queue. */
@Injectable()
export class SlotActions {
  private readonly cancel = inject(CancelSong);
  private readonly gift = inject(UseGiftSlot);
  private readonly give = inject(GiveSlot);
  private readonly move = inject(MoveFront);
  private readonly reports = inject(ReportSong);
  private readonly songs = inject(SlotSongs);
  private readonly take = inject(TakeSlot);
  private readonly busy = signal<ReadonlySet<string>>(new Set());

  readonly specialSlot = this.once((slot, kind: SlotKind) => this.take.take(slot, kind));
  readonly changeSong = this.once((entry) => this.songs.open('change', entry));
  readonly moveFront = this.once((entry) => this.move.move(entry));
  readonly giveSlot = this.once((entry) => this.give.give(entry));
  readonly cancelSong = this.once((entry) => this.cancel.cancel(entry));
  readonly report = this.once((entry) => this.reports.report(entry));
  readonly useGiftSlot = oneAtATime(() => this.gift.use());

  isBusy({ key }: StageEntry): boolean {
    return this.busy().has(key);
  }

  /** One thing at a time with each entry: until it is done, or refused, or given up, further taps do nothing. */
  private once<Rest extends unknown[]>(act: (entry: StageEntry, ...rest: Rest) => Promise<unknown>) {
    return async (entry: StageEntry, ...rest: Rest): Promise<void> => {
      if (this.isBusy(entry)) return;
      this.busy.update((keys) => new Set(keys).add(entry.key));
      try {
        await act(entry, ...rest);
      } finally {
        this.busy.update((keys) => new Set([...keys].filter((key) => key !== entry.key)));
      }
    };
  }
}

/** What a page provides where places of the queue can be acted on. */
export const slotActions = [CancelSong, GiveSlot, MoveFront, ReportSong, SlotActions, TakeSlot, UseGiftSlot];
