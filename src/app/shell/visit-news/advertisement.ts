/*
 * Waits for the country's advertisements and queues a sheet with one of them, picked at random.
 * Whether the guest is welcome to it is asked twice, when the list arrives and when the sheet's
 * turn comes. If the sheet closes with a path, the guest is taken there.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, take, tap } from 'rxjs';
import { dayMs } from '../../core/days';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { AdItem } from '../../core/records/ads';
import { Ads, enoughAds } from '../../shared/ads/ads';
import { PopUps } from '../../shared/outlet/pop-ups';

const page = () => import('../../info/ads/ads.page').then((m) => m.AdsPage);

/** One of the country's advertisements, for guests who have not had enough today. */
@Injectable()
export class Advertisement {
  private readonly ads = inject(Ads);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly popUps = inject(PopUps);
  private readonly sheets = inject(Sheets);
  private readonly arrival = Date.now();

  /** In the China edition the settings may bring others later. */
  follow(): Observable<unknown> {
    // Filtered before `once`, so an empty first list does not use up the `take(1)`.
    const some = this.ads.of().pipe(filter((ads) => ads.length > 0 && this.isWelcome()));
    // Lists are compared by content, so the same one sent again queues no second sheet.
    const once = this.edition.is('china')
      ? distinctUntilChanged<AdItem[]>((a, b) => JSON.stringify(a) === JSON.stringify(b))
      : take<AdItem[]>(1);
    return some.pipe(
      once,
      tap((ads) => this.popUps.add(() => this.show(ads[Math.floor(Math.random() * ads.length)]), page)),
    );
  }

  private isWelcome(): boolean {
    // Measured from the arrival, not from now: a mark set 20 hours before it keeps advertisements
    // away for the whole visit, one of 25 hours does not. A mark set during the visit gives a
    // negative difference, which also means no more.
    return this.arrival - Number(enoughAds.read()) > dayMs;
  }

  private async show(ads: AdItem): Promise<void> {
    // The last one may have been enough.
    if (!this.isWelcome()) return;
    const wish = await this.sheets.open(page, { ads }, { size: 'page' });
    this.places.follow(wish?.path);
  }
}
