import { TestBed } from '@angular/core/testing';
import { AlertController, LoadingController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { StripeService } from './stripe.service';

describe('StripeService', () => {
  const shown: string[] = [];
  /** Overlays that take a moment to appear, as real ones do. */
  const controller = {
    create: async ({ message }: { message: string }) => ({
      present: async () => {
        await new Promise((resolve) => setTimeout(resolve, 5));
        shown.push(message);
      },
      dismiss: async () => shown.splice(shown.indexOf(message), 1),
    }),
  };

  beforeEach(() => {
    shown.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: LoadingController, useValue: controller },
        { provide: AlertController, useValue: controller },
      ],
    });
  });
  afterEach(dropPhone);

  it('offers the wallets that the phone confirms, and none before', async () => {
    fakePhone('ios', {
      Stripe: {
        initialize: () => undefined,
        isApplePayAvailable: () => undefined,
        isGooglePayAvailable: () => Promise.reject(new Error('not here')),
        confirmPaymentFlow: () => undefined,
      },
    });
    const service = TestBed.inject(StripeService);
    expect(service.getApplePayAvailable()).toBe(false);
    await vi.waitFor(() => expect(service.getApplePayAvailable()).toBe(true));
    expect(service.getGooglePayAvailable()).toBe(false);
  });

  it('takes its overlay away at every outcome, and tells of a failed payment flow', async () => {
    const phone = fakePhone('ios', {
      Stripe: {
        initialize: () => undefined,
        isApplePayAvailable: () => undefined,
        isGooglePayAvailable: () => undefined,
        confirmPaymentFlow: () => undefined,
      },
    });
    localStorage.setItem('language', 'Thailand');
    const service = TestBed.inject(StripeService);
    await vi.waitFor(() => expect(service.getGooglePayAvailable()).toBe(true));

    phone.tell('paymentFlowCreated');
    await vi.waitFor(() => expect(shown).toEqual(['swal.Please wait']));
    phone.tell('paymentFlowFailed');
    await vi.waitFor(() => expect(shown).toEqual(['请填写所需资料！']));

    shown.length = 0;
    for (const outcome of ['applePayFailed', 'googlePayCompleted', 'googlePayFailedToLoad']) {
      await service.presentLoading('wait');
      phone.tell(outcome);
      await vi.waitFor(() => expect(shown).toEqual([]));
    }
  });

  it('leaves no overlay behind, however quickly they follow each other', async () => {
    const service = TestBed.inject(StripeService);
    const first = service.presentLoading('first');
    const second = service.presentLoading('second');
    await service.dismissLoading();
    await Promise.all([first, second, service.dismissLoading()]);
    expect(shown).toEqual([]);
  });
});
