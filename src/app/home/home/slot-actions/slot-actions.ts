import { Injectable, inject, signal } from '@angular/core';
import { oneAtATime } from '../../../core/one-at-a-time';
import { SlotSongs } from '../../../shared/outlet/slot-songs';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { injectCancelSong } from './cancel-song';
import { injectGiveSlot } from './give-slot';
import { injectMoveFront } from './move-front';
import { injectReportSong } from './report-song';
import { injectTakeSlot } from './take-slot';
import { injectUseGiftSlot } from './use-gift-slot';

/** Everything that a guest can do with a place of the queue. */
@Injectable()
export class SlotActions {
  private readonly busy = signal<ReadonlySet<string>>(new Set());
  private readonly songs = inject(SlotSongs);

  readonly specialSlot = this.once(injectTakeSlot());
  readonly changeSong = this.once((entry) => this.songs.open('change', entry));
  readonly moveFront = this.once(injectMoveFront());
  readonly giveSlot = this.once(injectGiveSlot());
  readonly cancelSong = this.once(injectCancelSong());
  readonly report = this.once(injectReportSong());
  readonly useGiftSlot = oneAtATime(injectUseGiftSlot());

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
