/*
 * On a phone, creating the service starts the payment plugin, attaches listeners for its events
 * and then asks for both wallets, setting a signal for each that is confirmed. Callers and plugin
 * events share one closing function, so the service keeps at most one overlay open. Elsewhere
 * nothing starts, and both signals stay false.
 */
import { Injectable, inject, signal } from '@angular/core';
import { stripeKeys } from '../../../environments/environment';
import { isNative } from '../../device/platform';
import { Edition } from '../edition';
import { Dialogs } from '../overlays/dialogs';
import { storedLanguage } from '../texts/stored-language';
import { startStripe } from './stripe-plugin';

/** Knows the phone's wallets and keeps a loading overlay over a payment, until the payment plugin has an outcome. */
@Injectable({ providedIn: 'root' })
export class StripeService {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);

  readonly isApplePayAvailable = signal(false);
  readonly isGooglePayAvailable = signal(false);

  /**
   * Set only while an overlay of this service is open.
   */
  private closeOverlay?: () => void;

  constructor() {
    // A constructor cannot wait, so a failed start ends here as a warning.
    if (isNative()) this.start().catch((error) => console.warn('No payments on this phone', error));
  }

  getApplePayAvailable(): boolean {
    return this.isApplePayAvailable();
  }

  getGooglePayAvailable(): boolean {
    return this.isGooglePayAvailable();
  }

  presentLoading(message: string): void {
    // Without this the earlier closing function would be overwritten, and its overlay would stay.
    this.dismissLoading();
    this.closeOverlay = this.dialogs.load(message);
  }

  dismissLoading(): void {
    this.closeOverlay?.();
    this.closeOverlay = undefined;
  }

  private async start(): Promise<void> {
    const isChina = this.edition.is('china');
    // With undefined, `startStripe` falls back to its default, the international key.
    const plugin = await startStripe(isChina ? stripeKeys.stripeHongKong : undefined);
    const { ApplePayEventsEnum: Apple, GooglePayEventsEnum: Google, PaymentFlowEventsEnum: Flow } = plugin;
    const { Stripe } = plugin;
    // The cast only satisfies the typing of `addListener`; the event's own name is what gets
    // passed.
    const on = (events: string[], react: () => unknown) =>
      events.map((event) => Stripe.addListener(event as typeof Flow.Completed, () => void react()));
    // Awaited before the wallets are asked, so that no wallet is offered before its outcomes are
    // heard.
    await Promise.all([
      ...on([Flow.Created], async () => {
        this.presentLoading('swal.Please wait');
        await Stripe.confirmPaymentFlow().catch(() => this.dismissLoading());
      }),
      ...on([Flow.Failed, Flow.FailedToLoad], () => {
        this.dismissLoading();
        this.tellFailure();
      }),
      ...on([Apple.FailedToLoad, Apple.Failed, Google.FailedToLoad, Google.Failed], () => {
        this.dismissLoading();
        // Elsewhere the wallet's own sheet has said enough.
        if (isChina) this.tellFailure();
      }),
      ...on([Flow.Completed, Apple.Completed, Google.Completed], () => this.dismissLoading()),
    ]);
    // A phone may have one wallet or none: a rejection leaves that signal false and does not fail
    // the start.
    await Promise.allSettled([
      Stripe.isApplePayAvailable().then(() => this.isApplePayAvailable.set(true)),
      Stripe.isGooglePayAvailable().then(() => this.isGooglePayAvailable.set(true)),
    ]);
  }

  private tellFailure(): void {
    // Any stored value but 'English' gets the Chinese text.
    const english = storedLanguage.read() === 'English';
    const text = english ? 'Something went wrong! Please try again later' : '请填写所需资料！';
    void this.dialogs.message({ icon: 'error', text });
  }
}
