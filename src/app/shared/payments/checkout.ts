import { Injectable, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { isEmail } from '../../core/account/contacts';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { storedText } from '../../device/storage';
import { PaymentKey, WalletMethod } from './methods';
import { PaymentDesk } from './payment-desk';
import { PhoneWallet } from './phone-wallet';
import { Purchase, isChinaOrder } from './purchase';
import { SavedCard } from './saved-cards';
import { StripeCards } from './stripe-card';
import { TapPayCards } from './tappay-card';

const lastMethod = storedText('last_paymentmethod');

/** The name under which a method is remembered, where it is not its own; those without a page of choices are not. */
const remembered: Partial<Record<PaymentKey, string>> = {
  applePay: 'apple',
  googlePay: 'google',
  kPay_Wechat: 'kPay_Ali',
  kPay_Credit: 'kPay_Ali',
};
const rememberedBySheet: typeof remembered = {
  googlePay: 'online',
  ecpay_credit: 'mpay',
  ecpay_atm: 'mpay',
};
const forgotten: PaymentKey[] = ['glyPay', 'krungsri', 'line_apple', 'line_google', 'global_wallet'];

/** Receipts also go to addresses inside a company's own network. */
const receiptAddress = /^[\w.!#$%&'*+/=?^`{|}~-]+@[a-z\d-]+(\.[a-z\d-]+)*$/i;

/** What a tap on a way to pay does. */
@Injectable({ providedIn: 'root' })
export class Checkout {
  private readonly desk = inject(PaymentDesk);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly sheets = inject(Sheets);
  private readonly stripe = inject(StripeCards);
  private readonly tapPay = inject(TapPayCards);
  private readonly wallet = inject(PhoneWallet);

  /** Of the country: electronic ones, which go to an address. */
  readonly issuesReceipts = computed(() => {
    const country = this.edition.store.countrySettings.signal();
    return isOn(this.edition.is('china') ? country.showEInvoice : country['E-Invoice']);
  });

  async payBy(key: PaymentKey, purchase: Purchase): Promise<void> {
    // Elsewhere the sheet for the card asks for the address, too.
    const inShop = purchase.caller === 'shop' && !this.edition.is('china');
    const asks = key === 'line_pay' || (key === 'line_credit' && inShop);
    if (asks && !this.hasReceipt(purchase)) return;
    if (key === 'stripe' || key === 'line_credit') return this.typeCard(key, purchase);
    this.remember(key, purchase);
    await (key === 'line_pay' ? this.tapPay.payByLine(purchase) : this.desk.pay(key, purchase));
  }

  async payByWallet({ key, mark, onPhone }: WalletMethod, purchase: Purchase): Promise<void> {
    const asks = purchase.caller === 'shop' && this.issuesReceipts();
    if (onPhone ? !this.wallet.isThere(mark) : asks && !this.hasReceipt(purchase)) return;
    this.remember(key, purchase);
    await this.desk.pay(key, purchase);
  }

  /** Resolves with whether the payment is made, and the page has nothing more to do. */
  async payWithCard({ vendor, token }: SavedCard, purchase: Purchase): Promise<boolean> {
    if (vendor === 'stripe') return this.stripe.pay(purchase, String(token['card']));
    // A membership's gateway takes its kept cards on its own page.
    if (vendor === 'gly' && purchase.caller === 'membership') return this.desk.pay('glyPay', purchase);
    const isChina = this.edition.is('china');
    if (vendor === 'tapPay' && !isChina && !this.hasReceipt(purchase)) return false;
    return this.desk.pay(`${vendor}Card`, purchase, { savedCard: true, more: async () => token });
  }

  /** Whether a receipt can be sent; without an address, the guest is asked for one. */
  hasReceipt({ receipt }: Purchase): boolean {
    if (!receipt) return true;
    const email = receipt().email.trim();
    const isSound = this.edition.is('china') ? isEmail(email) : receiptAddress.test(email);
    if (isSound) return true;
    receipt.update((typed) => ({ ...typed, missing: Date.now() }));
    const message = email ? 'swal.Invalid email format' : 'swal.Please fill in your Email Address';
    this.dialogs.toast({ message, color: 'danger' });
    return false;
  }

  private async typeCard(vendor: 'stripe' | 'line_credit', purchase: Purchase): Promise<void> {
    await this.sheets.open(() => import('./card-sheet').then((m) => m.CardSheet), { vendor, purchase });
  }

  private remember(key: PaymentKey, purchase: Purchase): void {
    if (forgotten.includes(key) || isChinaOrder(this.edition, purchase)) return;
    const bySheet = purchase.caller === 'sheet' ? rememberedBySheet[key] : undefined;
    lastMethod.write(bySheet ?? remembered[key] ?? key);
  }
}
