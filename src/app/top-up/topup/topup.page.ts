/*
 * Offers a short list of packages and prepares the purchase of the chosen one. The list comes from
 * the realtime database or, in the China edition, from the backend; both are turned into the same
 * goods, so choosing, pricing and paying work alike. The first package is chosen at once and again
 * whenever a new list arrives. Purchase and displayed price use the same tax, so the two have to
 * change together.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, defer, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { RealtimeDatabase, beginsInTime } from '../../core/realtime/database';
import { Here } from '../../core/session/here';
import { inLanguage } from '../../core/texts/by-language';
import { moneyText } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import {
  ChinaTopupPackage,
  Goods,
  TopupPackage,
  chinaGoodsOf,
  goodsOf,
  purchaseOf,
} from '../../shared/payments/goods';
import { withTax } from '../../shared/payments/purchase';
import { WaysToPay } from '../../shared/payments/ways-to-pay';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/**
 * The upper limit for both editions; a shorter list is shown as it is.
 */
const offered = 3;

/** For a guest whose gems do not suffice: three packages, and the way to all of them. */
@Component({
  selector: 'app-topup',
  imports: [DecimalPipe, Gem, IonContent, PageHeader, Placeholder, TranslatePipe, WaysToPay],
  templateUrl: './topup.page.html',
  styleUrl: './topup.page.css',
})
export class TopupPage {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly isChina = inject(Edition).is('china');
  private readonly isHere = stillHere(inject(Router));
  protected readonly places = inject(Places);

  /**
   * The edition is fixed when the page is made, so only one of the two sources is ever asked.
   */
  protected readonly packs = loading(() => (this.isChina ? this.inChina() : this.international()));
  /** Of the new list, when another one has come. */
  protected readonly chosen = linkedSignal(() => this.packs.value()?.[0]);
  /** The China backend has it in its prices. */
  protected readonly tax = computed(() => (this.isChina ? 0 : (this.guest.country().sst ?? 0)));
  /**
   * Undefined while the list is loading and when it is empty, since there is then no first package
   * to choose.
   */
  protected readonly purchase = computed(() => {
    const goods = this.chosen();
    return goods && purchaseOf(goods, { caller: 'sheet', tax: this.tax() });
  });

  /** The page that tells of the payment may lie over this one by now. */
  protected leave(): void {
    // Going back without this check could close the page on top instead of this one.
    if (this.isHere()) void this.places.back();
  }

  /**
   * The tax is added while the amount is still in hundredths, and only then is it divided: 1250
   * with nothing added reaches moneyText as 12.5.
   */
  protected priceOf({ amount, currency }: Goods): string {
    return moneyText(withTax(amount, this.tax()) / 100, currency);
  }

  /**
   * The current language is a signal read here, so a template that calls this draws the banner
   * anew when the language changes.
   */
  protected bannerOf({ banner }: Goods): string {
    return inLanguage(banner, this.languages.current());
  }

  /**
   * Filters before it cuts: of the types s, l, l, l, l it offers the second to the fourth, where
   * cutting first would leave only two. goodsOf is wrapped in a function because map would
   * otherwise pass the index as its second argument, which is the campaign id.
   */
  private international(): Observable<Goods[]> {
    // Deferred so that the country's path is worked out on subscription, not when the stream is
    // built.
    const packs = defer(() => this.database.children<TopupPackage>(this.here.ofCountry('topUpPackage')));
    return packs.pipe(
      beginsInTime(),
      map((children) => children.map(({ value }) => value).filter(({ type }) => type === 'l')),
      map((large) => large.slice(0, offered).map((pack) => goodsOf(pack))),
    );
  }

  /**
   * Takes the first packages in the order the backend sends them, without filtering by type. An
   * empty reply becomes an empty list, so the page has nothing chosen rather than an error.
   */
  private inChina(): Observable<Goods[]> {
    const { country } = this.here;
    const packs = this.backend.read<ChinaTopupPackage[]>('/user/getNormalTopUpPackages', { country });
    return packs.pipe(map((all) => (all ?? []).slice(0, offered).map((pack) => chinaGoodsOf(pack))));
  }
}
