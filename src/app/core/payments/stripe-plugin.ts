import { stripeKeys } from '../../../environments/environment';

/**
 * The phone's payment plugin. It holds one key: whoever pays starts it with the key of their account.
 * Gives the module: a plugin itself looks like a promise and would never arrive.
 */
export async function startStripe(publishableKey = stripeKeys.stripeInternation) {
  const module = await import('@capacitor-community/stripe');
  await module.Stripe.initialize({ publishableKey });
  return module;
}
