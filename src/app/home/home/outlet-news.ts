import { Injectable, inject } from '@angular/core';
import { ScreenTiers } from '../../core/records/outlet';
import { DataService } from '../../core/session/data.service';
import { HomeVisit } from './home-visit';

/** Keeps what other screens need to know of the outlet in the store. International edition. */
@Injectable()
export class OutletNews {
  constructor() {
    const data = inject(DataService);
    const visit = inject(HomeVisit);
    visit.ofOutlet<{ marks?: number }>('currentMark').subscribe((mark) => data.updateMark(mark?.marks ?? 0));
    visit.ofOutlet<ScreenTiers>('screen', 'tier').subscribe((tiers) => data.updateFranchisesTier(tiers ?? 0));
  }
}
