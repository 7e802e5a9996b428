/*
 * Shows one package, found by the id input, and sells it through a checkout sheet. What the page
 * offers is derived from the loaded record. While a checkout is open its purchase is held in a
 * signal, and payment can be noticed in two ways: the purchase's settled callback runs, or a
 * reloaded record says that the guest owns the package. Either way the sheet is brought to an end
 * and the record is asked again.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ticket } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOff, isOn } from '../../core/is-on';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { MembershipPackage } from '../../core/records/market';
import { TextByLanguage } from '../../core/records/settings';
import { moneyText, wholeMoney } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { PaymentDesk } from '../../shared/payments/payment-desk';
import { Purchase } from '../../shared/payments/purchase';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { Fold } from '../fold';
import { packageText } from '../package-text';

/**
 * Imported on demand, so the code of the checkout is not loaded with the page.
 */
const checkout = () => import('./membership-checkout').then((m) => m.MembershipCheckout);

/** A package of vouchers, with all that is in it, and the way to buy it. */
@Component({
  selector: 'app-subscription-detail',
  imports: [Fold, IonIcon, PicturePage, Placeholder, TranslatePipe],
  templateUrl: './subscription-detail.page.html',
  styleUrl: './subscription-detail.page.css',
  providers: [Sheets],
})
export class SubscriptionDetailPage {
  private readonly backend = inject(Backend);
  private readonly desk = inject(PaymentDesk);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly sheets = inject(Sheets);
  readonly back = injectClose(this.edition.tab('profile'));

  /** The number of the package. */
  readonly id = input('');
  /** The guest may have paid on the gateway's page. */
  protected readonly loaded = loading(
    (no: string) => this.backend.read<MembershipPackage>('/getMembershipPackageDetails', { no }),
    this.id,
    { staysCurrent: true },
  );
  private readonly currency = computed(() => this.edition.store.countrySettings.signal().displayCurrency);
  /** As it is told; the checkout shows the exact amount. */
  protected readonly price = computed(() =>
    wholeMoney((this.loaded.value()?.price ?? 0) / 100, this.currency()),
  );

  /** While its checkout is open. */
  private readonly purchase = signal<Purchase | undefined>(undefined);
  /** Paid, or nearly so: not to be paid again. */
  protected readonly rests = signal(false);
  /**
   * Ownership is tested before stock, so a guest who has the package sees 'own' even when none is
   * left. Outside China a missing capacity counts as 0 and gives 'soldOut'. If buyagain is neither
   * on nor off, the result is undefined and no sale is offered.
   */
  protected readonly sale = computed(() => {
    const { buyagain, capacity = 0 } = this.loaded.value() ?? {};
    if (isOff(buyagain)) return 'own';
    // The China backend names no number that is left.
    if (this.edition.is('international') && capacity < 1) return 'soldOut';
    return isOn(buyagain) ? 'open' : undefined;
  });

  constructor() {
    addIcons({ ticket });
    effect(() => {
      const purchase = this.purchase();
      // Only purchase and sale should wake this effect; untracked keeps out whatever else is read
      // while ending.
      if (purchase && this.sale() === 'own') untracked(() => this.end(purchase));
    });
  }

  /**
   * Ionic keeps a page alive under those opened above it, so this runs at each return, where the
   * constructor does not. Coming back lifts the rest and asks for the record anew.
   */
  ionViewWillEnter(): void {
    this.rests.set(false);
    this.reload();
  }

  protected text(text?: TextByLanguage): string {
    return packageText(text, this.languages.current());
  }

  /**
   * The amount stays in hundredths for the payment, and its text is made from the hundredth part:
   * 12850 is told as 128.5 in the currency, by moneyText and not rounded by wholeMoney.
   */
  protected async buy(goods: MembershipPackage): Promise<void> {
    const amount = goods.price ?? 0;
    const purchase: Purchase = {
      caller: 'membership',
      type: 'newmembership',
      amount,
      price: moneyText(amount / 100, this.currency()),
      gateways: goods.available_gateway ?? {},
      fields: { membership: true, membershipPackageId: this.id() },
      settled: () => {
        // Set before the sheet closes, so the page does not offer the package again while the
        // record is still the old one.
        this.rests.set(true);
        void this.sheets.closeAll();
      },
    };
    const title = this.text(goods.title);
    const description = this.text(goods.description);
    // Has to be set before the sheet opens, as the effect can only end a purchase that it knows.
    this.purchase.set(purchase);
    await this.sheets.open(checkout, { purchase, title, description }, { size: 'tall' });
    // Cleared before the reload; otherwise a record that now says 'own' would make the effect end
    // a purchase whose sheet is already gone.
    this.purchase.set(undefined);
    this.reload();
  }

  /** Abroad a receipt tells of it as well; in China one frame does, which may be lost. */
  private end(purchase: Purchase): void {
    // Cleared first, so that the effect finds no purchase at its next run and does not end the
    // same one twice.
    this.purchase.set(undefined);
    if (this.edition.is('china')) void this.desk.end(purchase);
    else void this.sheets.closeAll();
  }

  private reload(): void {
    // At the first entering there is no record yet and nothing to refresh, so no second request is
    // added.
    if (this.loaded.value()) this.loaded.again();
  }
}
