import { applePayMerchant } from '../../../environments/environment';
import { isNative, platformName } from '../../device/platform';
import { startStripe } from './stripe-plugin';

export interface WalletOrder {
  /** The client secret of the payment intent that the backend has made for this order. */
  clientSecret: string;
  /** In major units, 12.5 for example. */
  amount: number;
  countryCode: string;
  currency: string;
  /** Of the account that is paid; the international one, if none is named. */
  key?: string;
  merchant?: { merchantName: string; merchantIdentifier: string };
  /** What the sheet says of the sum, in place of the merchant's name. */
  label?: string;
}

/**
 * One whole payment with the phone's wallet. Resolves when it is paid; rejects when there is no wallet, when the
 * guest closes the sheet and when the payment fails. `beforeSheet` is the moment to take a loading overlay away.
 */
export async function payWithWallet(
  { clientSecret, amount, countryCode, currency, key, merchant = applePayMerchant, label }: WalletOrder,
  beforeSheet?: () => unknown,
): Promise<{ success: true }> {
  const apple = platformName() === 'ios';
  const missing = new Error(`${apple ? 'Apple' : 'Google'} Pay is not available.`);
  if (!isNative()) throw missing;

  const { ApplePayEventsEnum, GooglePayEventsEnum, Stripe } = await startStripe(key);
  await (apple ? Stripe.isApplePayAvailable() : Stripe.isGooglePayAvailable()).catch(() => {
    throw missing;
  });
  const sheet = {
    paymentIntentClientSecret: clientSecret,
    paymentSummaryItems: [{ label: label ?? merchant.merchantName, amount }],
    merchantIdentifier: merchant.merchantIdentifier,
    countryCode,
    currency,
  };
  await (apple ? Stripe.createApplePay(sheet) : Stripe.createGooglePay(sheet));
  await beforeSheet?.();
  // The sheet answers for itself: no event of another payment can settle this one.
  const { paymentResult } = await (apple ? Stripe.presentApplePay() : Stripe.presentGooglePay());
  const paid = apple ? ApplePayEventsEnum.Completed : GooglePayEventsEnum.Completed;
  if (paymentResult !== paid) throw new Error('The payment was not completed.');
  return { success: true };
}
