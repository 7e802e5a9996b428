import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take, tap, timer, switchMap } from 'rxjs';
import { dayMs } from '../../core/days';
import { Modals } from '../../core/overlays/modals';
import { Sheets } from '../../core/overlays/sheets';
import { AdItem } from '../../core/records/ads';
import { pictureReady } from '../../device/picture';
import { storedText } from '../../device/storage';
import { Ads } from '../../shared/ads/ads';

/** When the guest last wanted no more of it for a day. */
const storedRest = storedText('pAds');
export const isResting = () => Number(storedRest.read()) + dayMs > Date.now();

export function setResting(wanted: boolean): void {
  if (wanted) storedRest.write(String(Date.now()));
  else storedRest.forget();
}

/** An advertisement that belongs to this page. It opens once by itself, unless the guest has had enough of it today. */
@Injectable()
export class ShopAd {
  private readonly modals = inject(Modals);
  private readonly sheets = inject(Sheets);
  readonly ad = signal<AdItem | undefined>(undefined);

  constructor() {
    const page = inject(Router).url;
    const rests = isResting();
    inject(Ads)
      .of(page)
      .pipe(
        switchMap(([ad]: (AdItem | undefined)[]) => pictureReady(ad?.url).then(() => ad)),
        tap((ad) => this.ad.set(ad)),
        filter((ad) => !!ad && !rests),
        take(1),
        switchMap(() => timer(1000)),
        switchMap(() => this.modals.getTop()),
        takeUntilDestroyed(),
      )
      // Whoever has begun to buy something is left in peace.
      .subscribe((sheet) => sheet ?? this.open());
  }

  open(): void {
    const ad = this.ad();
    if (ad) void this.sheets.open(() => import('./ad-sheet').then((m) => m.AdSheet), { ad });
  }
}
