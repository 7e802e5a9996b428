import { Injectable, inject, signal } from '@angular/core';
import { AlertController, LoadingController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { isNative } from '../../device/platform';
import { startStripe } from './stripe-plugin';

/** Knows the phone's wallets and keeps a loading overlay over a payment, until the payment plugin has an outcome. */
@Injectable({ providedIn: 'root' })
export class StripeService {
  private readonly alerts = inject(AlertController);
  private readonly loadings = inject(LoadingController);
  private readonly translate = inject(TranslateService);

  readonly isApplePayAvailable = signal(false);
  readonly isGooglePayAvailable = signal(false);

  /** Arrives when the overlay stands, so that it can be taken away at any moment. */
  private overlay?: Promise<HTMLIonLoadingElement>;

  constructor() {
    if (isNative()) this.start().catch((error) => console.warn('No payments on this phone', error));
  }

  getApplePayAvailable(): boolean {
    return this.isApplePayAvailable();
  }

  getGooglePayAvailable(): boolean {
    return this.isGooglePayAvailable();
  }

  async presentLoading(message: string): Promise<void> {
    const former = this.overlay;
    this.overlay = this.show(message);
    await this.overlay;
    await (await former)?.dismiss();
  }

  async dismissLoading(): Promise<void> {
    const overlay = this.overlay;
    this.overlay = undefined;
    await (await overlay)?.dismiss();
  }

  private async show(message: string): Promise<HTMLIonLoadingElement> {
    const overlay = await this.loadings.create({ message });
    await overlay.present();
    return overlay;
  }

  private async start(): Promise<void> {
    const plugin = await startStripe();
    const { ApplePayEventsEnum: Apple, GooglePayEventsEnum: Google, PaymentFlowEventsEnum: Flow } = plugin;
    const { Stripe } = plugin;
    const on = (events: string[], react: () => Promise<unknown>) =>
      events.map((event) => Stripe.addListener(event as typeof Flow.Completed, () => void react()));
    await Promise.all([
      ...on([Flow.Created], async () => {
        await this.presentLoading(this.translate.instant('swal.Please wait'));
        await Stripe.confirmPaymentFlow().catch(() => this.dismissLoading());
      }),
      ...on([Flow.Failed, Flow.FailedToLoad], () => Promise.all([this.dismissLoading(), this.tellFailure()])),
      ...on(
        [
          Flow.Completed,
          ...[Apple.Completed, Apple.FailedToLoad, Apple.Failed],
          ...[Google.Completed, Google.FailedToLoad, Google.Failed],
        ],
        () => this.dismissLoading(),
      ),
    ]);
    await Promise.allSettled([
      Stripe.isApplePayAvailable().then(() => this.isApplePayAvailable.set(true)),
      Stripe.isGooglePayAvailable().then(() => this.isGooglePayAvailable.set(true)),
    ]);
  }

  private async tellFailure(): Promise<void> {
    const english = (localStorage.getItem('language') || 'English') === 'English';
    const alert = await this.alerts.create({
      cssClass: 'error',
      message: english ? 'Something went wrong! Please try again later' : '请填写所需资料！',
      buttons: ['OK'],
    });
    await alert.present();
  }
}
