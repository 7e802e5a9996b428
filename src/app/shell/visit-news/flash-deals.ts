/*
 * Follows the country's flash deal and queues a sheet for each one that has its pop-up switched on
 * and has not ended. A new value also closes the sheet that is open. When its turn comes, `show`
 * checks the deal again, waits until the sheet is closed, and then opens the packages page or the
 * checkout, as the guest wished.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, filter, tap } from 'rxjs';
import { Places } from '../../core/navigation/places';
import { Overlay } from '../../core/overlays/overlay';
import { Sheets } from '../../core/overlays/sheets';
import { LiveValues } from '../../core/realtime/live-values';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import type { TopupPackage } from '../../shared/payments/goods';
import type { DealWish } from '../../top-up/flashdeal/flashdeal';
import { PopUps } from '../../shared/outlet/pop-ups';

interface FlashRecord {
  title?: string;
  date_end: number;
  countdown?: Switch;
  popup?: Switch;
  flashdeal_list?: TopupPackage[];
}

const sheet = () => import('../../top-up/flashdeal/flashdeal');

/**
 * `date_end` is in milliseconds since 1970; at that very moment the deal is already over.
 */
const isOpen = ({ date_end }: FlashRecord) => date_end > Date.now();

/** Deals of the shop that come to the guest by themselves. International edition. */
@Injectable()
export class FlashDeals {
  private readonly live = inject(LiveValues);
  private readonly places = inject(Places);
  private readonly popUps = inject(PopUps);
  private readonly sheets = inject(Sheets);
  private latest?: FlashRecord | null;
  private shown?: Overlay<DealWish | undefined>;

  follow(): Observable<unknown> {
    return this.live.ofCountry<FlashRecord>('topUpPackageFlash').pipe(
      // Another deal takes the place of the one that is shown, or waits for its turn.
      tap((deal) => {
        // Noted before the filter, so that a deal that was removed or switched off also outdates
        // the ones still queued.
        this.latest = deal;
        this.shown?.close();
      }),
      filter((deal) => !!deal?.popup && isOpen(deal)),
      tap((deal) => this.popUps.add(() => this.show(deal!), sheet)),
    );
  }

  private async show(deal: FlashRecord): Promise<void> {
    const { Flashdeal } = await sheet();
    // Compared by identity. If deal A waits in the queue and B arrives, A finds B in `latest` and
    // gives up its turn, and B is shown at its own.
    if (deal !== this.latest || !isOpen(deal)) return;
    const { title = '', date_end, countdown, flashdeal_list } = deal;
    const list = soundRecords<TopupPackage>(flashdeal_list);
    // Kept in the field so that `follow` can close it when the next value arrives.
    this.shown = this.sheets.show(Flashdeal, { title, date_end, list, countDown: countdown });
    const wish = await this.shown.closed;
    if (wish?.mode === 'path') void this.places.open('package2');
    // Not awaited, so `show` ends while the checkout is still open.
    if (wish?.mode === 'package') void this.sell(wish);
  }

  private async sell(details: TopupPackage): Promise<void> {
    const checkout = () =>
      import('../../top-up/packagedetails2/packagedetails2').then((m) => m.Packagedetails2);
    await this.sheets.open(checkout, { details }, { size: 'tall' });
  }
}
