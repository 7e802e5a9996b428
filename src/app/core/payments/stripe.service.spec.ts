/*
 * Runs the payment service against a fake phone and fake dialogs. The array `shown` holds the
 * texts that are on screen: `load` adds one and hands back the function that takes it out,
 * `message` only adds. Events told to the phone reach the listeners of the service, and the tests
 * read the outcome from `shown` and the wallet getters.
 */
import { TestBed } from '@angular/core/testing';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { Dialogs } from '../overlays/dialogs';
import { StripeService } from './stripe.service';

describe('StripeService', () => {
  const shown: string[] = [];
  const dialogs = {
    load: (message: string) => {
      shown.push(message);
      return () => void shown.splice(shown.indexOf(message), 1);
    },
    message: ({ text }: { text: string }) => shown.push(text),
  };

  beforeEach(() => {
    // Emptied in place, because the fake dialogs hold on to this same array.
    shown.length = 0;
    TestBed.configureTestingModule({ providers: [{ provide: Dialogs, useValue: dialogs }] });
  });
  afterEach(dropPhone);

  it('offers the wallets that the phone confirms, and none before', async () => {
    fakePhone('ios', {
      Stripe: {
        initialize: () => undefined,
        isApplePayAvailable: () => undefined,
        // One wallet that rejects must not keep the other from being offered.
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
    // The service sets this only after its listeners are attached, so the events told below find
    // them.
    await vi.waitFor(() => expect(service.getGooglePayAvailable()).toBe(true));

    phone.tell('paymentFlowCreated');
    // The confirmation resolves here, so the overlay stays until an event brings the outcome.
    await vi.waitFor(() => expect(shown).toEqual(['swal.Please wait']));
    phone.tell('paymentFlowFailed');
    await vi.waitFor(() => expect(shown).toEqual(['请填写所需资料！']));

    // A message has no closing function and would still be in the list.
    shown.length = 0;
    for (const outcome of ['applePayFailed', 'googlePayCompleted', 'googlePayFailedToLoad']) {
      service.presentLoading('wait');
      phone.tell(outcome);
      await vi.waitFor(() => expect(shown).toEqual([]));
    }
  });

  it('shows one overlay at a time', () => {
    const service = TestBed.inject(StripeService);
    service.presentLoading('first');
    service.presentLoading('second');
    // The second call closes the first overlay before it opens its own.
    expect(shown).toEqual(['second']);
  });
});
