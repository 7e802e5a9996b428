import { stripeKeys } from '../../../environments/environment';

/**
 * The phone's payment plugin, started with the international key. Starting it again changes nothing.
 * Gives the module: a plugin itself looks like a promise and would never arrive.
 */
export async function startStripe() {
  const module = await import('@capacitor-community/stripe');
  await module.Stripe.initialize({ publishableKey: stripeKeys.stripeInternation });
  return module;
}
