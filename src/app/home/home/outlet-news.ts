import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
import { keepOutlet } from '../../shared/outlet/outlet-settings';
import { OutletSettings, ScreenTiers } from '../../core/records/outlet';
import { DataService } from '../../core/session/data.service';
import { Backend } from '../../core/http/backend';
import { Rounds } from '../../core/http/rounds';
import { LiveValues } from '../../core/realtime/live-values';

/** Keeps what other screens need to know of the outlet in the store. International edition. */
@Injectable()
export class OutletNews {
  constructor() {
    const data = inject(DataService);
    const live = inject(LiveValues);
    const backend = inject(Backend);
    live
      .ofOutlet<{ marks?: number }>('currentMark')
      .pipe(takeUntilDestroyed())
      .subscribe((mark) => data.updateMark(mark?.marks ?? 0));
    live
      .ofOutlet<ScreenTiers>('screen', 'tier')
      .pipe(takeUntilDestroyed())
      .subscribe((tiers) => data.updateFranchisesTier(tiers ?? 0));
    // The shell has asked for the settings at the door; if that answer got lost, a refresh brings them.
    inject(Rounds)
      .each((round) =>
        round ? backend.refresh<OutletSettings>('/user/getOutletSettings', {}, { here: true }) : EMPTY,
      )
      .subscribe((settings) => keepOutlet(data, { data: settings }));
  }
}
