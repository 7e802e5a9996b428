import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  applePayMerchant,
  checkoutMerchant,
  stripeKeys,
  walletPage,
} from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { StripeService } from '../../core/payments/stripe.service';
import { WalletOrder, payWithWallet } from '../../core/payments/wallet-payment';
import { CountrySettings } from '../../core/records/settings';
import { openUrl } from '../../device/browser';
import { isNative, platformName } from '../../device/platform';
import { WalletMethod, walletsFor } from './methods';
import { Purchase } from './purchase';

/** The phone's own way to pay. */
@Injectable({ providedIn: 'root' })
export class PhoneWallet {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly stripe = inject(StripeService);
  private readonly translate = inject(TranslateService);

  /** Those that this phone can pay with. */
  offeredFor(purchase: Purchase): WalletMethod[] {
    const { applePay, applePay2 } = this.edition.store.appSettings.signal();
    const opened = isOn(applePay) || (purchase.caller === 'sheet' && !!applePay2);
    return walletsFor(purchase, this.edition.name, platformName() === 'ios', opened);
  }

  /** Tells the guest when the phone has none. */
  isThere(name: WalletMethod['mark']): boolean {
    const there =
      name === 'Apple Pay' ? this.stripe.getApplePayAvailable() : this.stripe.getGooglePayAvailable();
    if (!there && !this.isOnPage) {
      const title = this.translate.instant('swal.StripeErr1', { method: name });
      const text = this.translate.instant('swal.StripeErr2', { method: name });
      void this.dialogs.message({ icon: 'error', title, text });
    }
    return there || this.isOnPage;
  }

  /** Resolves with whether it has paid; the guest is told by the wallet, and by the page of what was bought. */
  async pay(secret: string, purchase: Purchase, uncover: () => unknown): Promise<boolean> {
    if (this.isOnPage) {
      await uncover();
      await openUrl(`${walletPage}/${secret}`);
      return false;
    }
    let shown = false;
    const order = walletOrder(secret, purchase, this.edition.store.countrySettings.value, this.edition);
    const paying = payWithWallet(order, () => {
      uncover();
      shown = true;
    });
    return paying.then(
      () => true,
      (error) => {
        if (!shown) throw error;
        return false;
      },
    );
  }

  /** A browser has no wallet; for trying things out, a page takes its place. */
  private get isOnPage(): boolean {
    return !isNative() && !!walletPage;
  }
}

/** What the sheet of the wallet says, and on whose account it pays. */
function walletOrder(
  clientSecret: string,
  { amount, caller, type }: Purchase,
  { stripe_payment, stripeKey }: CountrySettings,
  edition: Pick<Edition, 'is'>,
): WalletOrder {
  const isChina = edition.is('china');
  const place = (!isChina && stripe_payment) || { country_code: 'HK', currency: 'HKD' };
  const currency = place.currency.toUpperCase();
  const order = { clientSecret, amount: amount / 100, countryCode: place.country_code, currency };
  if (caller === 'shop' && !isChina) return { ...order, merchant: applePayMerchant };
  const goods = type === 'topup' ? 'Top Up Package' : 'Membership Package';
  return {
    ...order,
    label: `${goods} - ${order.amount.toFixed(2)} ${currency}`,
    merchant: checkoutMerchant,
    key: isChina ? stripeKeys.stripeHongKong : stripeKey,
  };
}
