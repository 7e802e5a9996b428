import { Injectable, inject } from '@angular/core';
import { EMPTY } from 'rxjs';
import { keepOutlet } from '../../shared/outlet/outlet-settings';
import { OutletSettings, ScreenTiers } from '../../core/records/outlet';
import { DataService } from '../../core/session/data.service';
import { HomeVisit } from './home-visit';

/** Keeps what other screens need to know of the outlet in the store. International edition. */
@Injectable()
export class OutletNews {
  constructor() {
    const data = inject(DataService);
    const visit = inject(HomeVisit);
    const { country, location } = visit;
    visit.ofOutlet<{ marks?: number }>('currentMark').subscribe((mark) => data.updateMark(mark?.marks ?? 0));
    visit.ofOutlet<ScreenTiers>('screen', 'tier').subscribe((tiers) => data.updateFranchisesTier(tiers ?? 0));
    // The shell has asked for the settings at the door; if that answer got lost, a refresh brings them.
    visit
      .eachRound((round) =>
        round ? visit.ask<OutletSettings>('/user/getOutletSettings', { country, location }) : EMPTY,
      )
      .subscribe((settings) => keepOutlet(data, { data: settings }));
  }
}
