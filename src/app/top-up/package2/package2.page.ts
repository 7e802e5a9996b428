/*
 * Ties together the three ways to gems, one tab each, and opens the sheets for paying and for
 * campaigns. The shelves, the basket, the saved cards and the sheets are provided here, so they
 * belong to this page and go with it. Choosing a package opens the payment sheet, and a payment
 * that succeeds leads back to where the guest came from, unless they have already moved on.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { receiptOutline, timeOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { countryGemName } from '../../shared/payments/gems';
import { Goods } from '../../shared/payments/goods';
import { SavedCards } from '../../shared/payments/saved-cards';
import { MembershipOffer } from '../../shared/subscriptions/membership-offer';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';
import { Countdown } from '../../ui/countdown';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { Basket } from './basket';
import { ReceiverSearch } from '../../shared/transfers/receiver-search';
import { MyCode } from './my-code';
import { PackTile } from './pack-tile';
import { Deal, PackShelves } from './pack-shelves';
import { ShopAd } from './shop-ad';
import { SvipBar } from '../svip-bar';

/**
 * The order here is the order of the choices, and the type below is made from the same list, so a
 * new tab starts here. The labels need an entry for it as well.
 */
const tabs = ['package', 'cash', 'transfer'] as const;
type Tab = (typeof tabs)[number];

/** Where gems are bought: with money, with cash at the bar, or from another guest. */
@Component({
  selector: 'app-package2',
  imports: [
    Countdown,
    DecimalPipe,
    Gem,
    IonContent,
    IonIcon,
    MyCode,
    PackTile,
    PageHeader,
    Placeholder,
    ReceiverSearch,
    Segment,
    SvipBar,
    TranslatePipe,
  ],
  templateUrl: './package2.page.html',
  styleUrl: './package2.page.css',
  providers: [Basket, Rounds, SavedCards, Sheets, PackShelves, ShopAd, Subscriptions, MembershipOffer],
})
export class Package2Page {
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly router = inject(Router);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  protected readonly isChina = this.edition.is('china');
  protected readonly ad = inject(ShopAd);
  protected readonly places = inject(Places);
  protected readonly shelves = inject(PackShelves);

  /** Written by whoever writes an address. */
  readonly tab = input<string>();
  /**
   * An address without a tab, or with an unknown one, shows the packages. The signal can also be
   * written to, and such a choice lasts until the address gives another tab.
   */
  protected readonly shown = linkedSignal((): Tab => tabs.find((tab) => tab === this.tab()) ?? 'package');
  private readonly gems = this.edition.store.kgemBalance.signal;
  /** Whoever reads that they have none would buy more: until it is known, nothing is said. */
  protected readonly balance = computed(() => (this.guest.uid() ? this.gems() : undefined));
  private readonly unit = countryGemName();

  protected readonly choices = computed(() => {
    const labels = { package: 'package2.Packages', cash: 'package2.By Cash', transfer: 'package2.Transfer' };
    // Transfer is offered only where the guest's country allows it; the other two always are.
    return tabs
      .filter((tab) => tab !== 'transfer' || isOn(this.guest.country().allowTransfer))
      .map((value) => ({ value, label: this.translate.instant(labels[value], { kgem: this.unit() }) }));
  });
  protected readonly showsSvip = computed(() => {
    // The two editions spell this switch differently, and the wrong spelling would read the other
    // edition's field. The bar belongs to the packages tab alone.
    const { showSVIP, showSvip } = this.guest.country();
    return this.shown() === 'package' && isOn(this.isChina ? showSvip : showSVIP);
  });

  /**
   * The offer is injected only outside China. Angular makes a provided service when it is first
   * injected, so this page does not make one in China.
   */
  protected readonly membership = this.isChina ? undefined : inject(MembershipOffer).look;

  constructor() {
    addIcons({ receiptOutline, timeOutline });
    // The cards are asked for as soon as the page is made, not only when a package is chosen.
    inject(SavedCards).load({ caller: 'shop', type: 'topup' });
  }

  protected async choose(goods: Goods): Promise<void> {
    // Taken before the sheet opens, to know afterwards whether the guest is still on this page.
    // Without the check, going back after a late payment would take them away from somewhere else.
    // A sheet closed without paying leaves them here.
    const isHere = stillHere(this.router);
    const sheet = () => import('./payment-sheet').then((m) => m.PaymentSheet);
    const paid = await this.sheets.open(sheet, { goods }, { size: 'tall' });
    if (paid && isHere()) await this.places.back();
  }

  /** The ranking of a campaign, and what it is about. */
  protected showCampaign({ campaign: id, picture, about: tnc }: Deal, part: 'about' | 'board'): void {
    if (part === 'about') {
      const page = () => import('../../levels/event-abouot/event-abouot.page').then((m) => m.EventAbouotPage);
      void this.sheets.open(page, { id, picture, tnc }, { size: 'page' });
    } else {
      const page = () =>
        import('../../levels/event-leaderboard/event-leaderboard.page').then((m) => m.EventLeaderboardPage);
      void this.sheets.open(page, { id, picture }, { size: 'page' });
    }
  }
}
