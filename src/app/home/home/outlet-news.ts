/*
 * Runs from its constructor alone: creating the service starts two live subscriptions that write
 * into DataService, and a repeated call for the settings of the visit. takeUntilDestroyed()
 * without an argument needs the injection context that the constructor gives.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
import { ScreenTiers } from '../../core/records/outlet';
import { DataService } from '../../core/session/data.service';
import { Visit } from '../../core/session/visit';
import { Rounds } from '../../core/http/rounds';
import { LiveValues } from '../../core/realtime/live-values';

/** Keeps what other screens need to know of the outlet in the store. International edition. */
@Injectable()
export class OutletNews {
  constructor() {
    const data = inject(DataService);
    const live = inject(LiveValues);
    // A missing record, or one without marks, is stored as 0.
    live
      .ofOutlet<{ marks?: number }>('currentMark')
      .pipe(takeUntilDestroyed())
      .subscribe((mark) => data.updateMark(mark?.marks ?? 0));
    live
      .ofOutlet<ScreenTiers>('screen', 'tier')
      .pipe(takeUntilDestroyed())
      .subscribe((tiers) => data.updateFranchisesTier(tiers ?? 0));
    const visit = inject(Visit);
    // A round of 0 gives EMPTY, so the settings are asked for from the next round on.
    inject(Rounds)
      .each((round) => (round ? visit.settings() : EMPTY))
      .subscribe();
  }
}
