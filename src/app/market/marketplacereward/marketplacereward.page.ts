/*
 * Shows the guest's bag in two tabs: what can still be used, and what is over. Vouchers and
 * redemptions come from the edition's store, passes from HeldPasses and claw tokens from
 * DataService, while bagLoading tells how far the loading is. Both lists are computed against one
 * shared time, so they change when the store does or when the page is entered again. A voucher
 * leads on to the page with its details.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bagHandleOutline, flash, gameController, mic } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { DataService } from '../../core/session/data.service';
import { DayPipe } from '../../core/texts/day';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { bagLoading } from '../bag-loading';
import { PassCard } from './pass-card';
import { WaysToStage } from '../ways-to-stage';
import { VoucherCard } from './voucher-card';
import { activeVouchers, pastLabel, pastVouchers } from './voucher-rows';

/** The guest's bag: passes and vouchers to use, and what became of earlier ones. */
@Component({
  selector: 'app-marketplacereward',
  imports: [DayPipe, IonContent, PageHeader, PassCard, Placeholder, Segment, TranslatePipe, VoucherCard],
  templateUrl: './marketplacereward.page.html',
  styleUrl: './marketplacereward.page.css',
  providers: [WaysToStage, Sheets],
})
export class MarketplacerewardPage {
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  protected readonly isChina = this.edition.is('china');
  /**
   * Not a running clock: a voucher that ends while the page is open stays where it is until the
   * next entry.
   */
  private readonly now = signal(Date.now());
  protected readonly toStage = inject(WaysToStage);
  protected readonly bag = bagLoading();
  readonly back = injectClose(this.edition.tab('profile'));

  protected readonly tab = signal('active');
  protected readonly tabs = translatedChoices([
    ['active', 'marketplacereward.Active Vouchers'],
    ['past', 'marketplacereward.Past Vouchers'],
  ]);

  private readonly store = this.edition.store;
  protected readonly held = inject(HeldPasses);
  private readonly tokens = inject(DataService).clawTokenInfo.signal;
  /**
   * In China the tokens are not counted, whatever DataService holds.
   */
  protected readonly clawTokens = computed(() => (this.isChina ? 0 : this.tokens().length));

  protected readonly active = computed(() =>
    activeVouchers(this.store.voucherInfo.signal(), this.edition.name, this.now()),
  );
  /**
   * Needs two sources: vouchers that ran out or were cancelled, and redemptions for those used or
   * delivered.
   */
  protected readonly past = computed(() =>
    pastVouchers(this.store.voucherInfo.signal(), this.store.redemptionInfo.signal(), this.now()),
  );
  /** What comes in pieces would slip under a thumb: a bag that is not known yet is shown when all of it has come. */
  private readonly isKnown = this.store.voucherInfo.value.length > 0;
  /**
   * isKnown is taken once, when the page is built: with vouchers in the store the bag shows at
   * once, otherwise it waits until the state is no longer 'loading'. Vouchers that arrive midway
   * do not show it sooner.
   */
  protected readonly isShown = computed(() => this.isKnown || this.bag.state() !== 'loading');
  protected readonly isEmpty = computed(() => {
    // The past tab looks at its own list alone; passes matter to the active one.
    if (this.tab() === 'past') return !this.past().length;
    const passes = [this.held.singing(), this.held.express(), this.clawTokens()];
    // !(count > 0) also holds for undefined or NaN, so a count that is not known does not make the
    // bag look filled.
    return !this.active().length && passes.every((count) => !(count > 0));
  });
  protected readonly pastLabel = pastLabel;

  constructor() {
    addIcons({ bagHandleOutline, flash, gameController, mic });
  }

  /** What has run out meanwhile is past. */
  ionViewWillEnter(): void {
    // Ionic calls this on a return to a kept page too, where the constructor does not run again.
    this.now.set(Date.now());
  }

  protected view(voucher_id: number): void {
    void this.places.open('storagedetails', { voucher_id });
  }
}
