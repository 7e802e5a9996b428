import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { HeldPasses } from '../outlet/held-passes';
import { SlotKind } from '../outlet/slot-kinds';
import { PricePair, Pricing, chinaPricing, songPricing } from './song-price';

/** What a page has found out besides. */
interface Findings {
  /** China: the price of an ordinary song. */
  song?: PricePair;
  /** The price of the guest's unlimited pass, null without one. */
  unlimited?: PricePair | null;
}

/** What a place in the queue costs the guest, by what the stores know. */
@Injectable({ providedIn: 'root' })
export class SongPrices {
  private readonly isChina = inject(Edition).is('china');
  private readonly here = inject(Here);
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly passes = inject(HeldPasses);

  /** Read it inside `computed`: prices change with what the guest holds. */
  of(kind: SlotKind | undefined, { song, unlimited }: Findings = {}): Pricing | undefined {
    if (!kind) return undefined;
    if (this.isChina) {
      const { specialSongPrice } = this.china.outletSettings.signal();
      return chinaPricing(kind, song, specialSongPrice, this.passes.express());
    }
    return songPricing(
      {
        kind,
        outlet: this.here.location,
        user: this.data.userInfo.signal(),
        tiers: this.data.membershipInfo.signal(),
        settings: this.data.countrySettings.signal(),
        expressPasses: this.passes.express(),
        unlimited,
      },
      Date.now(),
    );
  }
}
