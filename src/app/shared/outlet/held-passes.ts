import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { guestLoader } from '../../core/user/guest-loader';
import { PassKind } from './slot-kinds';

/** The passes that the guest holds, of which the stores of the editions keep count in ways of their own. */
@Injectable({ providedIn: 'root' })
export class HeldPasses {
  private readonly edition = inject(Edition);
  private readonly isChina = this.edition.is('china');
  private readonly china = inject(ChinaDataService);
  private readonly international = inject(DataService);
  private readonly loader = inject(guestLoader);

  readonly singing = this.edition.store.singingPass.signal;
  readonly express = (this.isChina ? this.china.expressPass : this.international.ticketNumber).signal;

  /** A count below 0 takes passes away. */
  add(kind: PassKind, count: number): void {
    const { china, international } = this;
    if (!this.isChina) {
      if (kind === 'singing') international.addSingingPass(count);
      else international.addTicketNumber(count);
    } else if (count) {
      // There, 0 would take all of them.
      if (kind === 'singing') china.updateSingingPass(count);
      else china.updateExpressPass(count);
    }
  }

  /** The backend knows of no pass any more. */
  lose(kind: PassKind): void {
    this.add(kind, -this[kind]());
  }

  reload(): void {
    this.loader.loadPasses(this.edition.country());
  }
}
