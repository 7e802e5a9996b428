import { Injectable, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { RealtimeDatabase } from '../../core/realtime/database';
import { AdItem } from '../../core/records/ads';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { storedText } from '../../device/storage';

/** When the guest last saw enough of them. */
export const enoughAds = storedText('kAds', '0');

/** The country's advertisements, as they come and go. China has them in its settings. */
@Injectable({ providedIn: 'root' })
export class Ads {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly database = inject(RealtimeDatabase);
  private readonly chinaStore = inject(ChinaDataService);

  /** All that are live, whichever page shows them. */
  live(): Observable<AdItem[]> {
    if (this.edition.is('china')) {
      return this.ofChina().pipe(map((ads) => ads.filter(({ status }) => isOn(status))));
    }
    return this.select(['status', true]);
  }

  /** Those that open at the start, or those that a page shows, by its address. */
  of(page = ''): Observable<AdItem[]> {
    return this.live().pipe(map((ads) => ads.filter(({ showup_page }) => (showup_page || '') === page)));
  }

  /** The article of an advertisement, also of one that is no longer live. Empty where there is none. */
  article(id: string): Observable<string> {
    const ads = this.edition.is('china') ? this.ofChina() : this.select(['id', id]);
    return ads.pipe(map((some) => some.find((ad) => sameId(ad.id, id))?.innerhtml ?? ''));
  }

  private ofChina(): Observable<AdItem[]> {
    return this.chinaStore.countrySettings.pipe(map(({ in_app_notification: ads = [] }) => ads));
  }

  private select(where: [field: string, value: string | boolean]): Observable<AdItem[]> {
    return defer(() => this.database.children<AdItem>(this.here.ofCountry('ads_svip'), { where })).pipe(
      map((children) => children.map(({ value }) => value)),
    );
  }
}
