/*
 * Pays with a faked iOS phone whose Stripe sheet ends as each row says, then checks both the
 * verdict and what the sheet was asked to show.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { DataService } from '../../core/session/data.service';
import { PhoneWallet } from './phone-wallet';
import { Purchase } from './purchase';

const purchase = { caller: 'shop', type: 'topup', amount: 1990 } as Purchase;

afterEach(dropPhone);

it.each([
  ['Completed', true],
  ['Canceled', false],
])(
  'the wallet asks for the price in the money of the country, and "%s" means paid: %s',
  async (end, isPaid) => {
    const createApplePay = vi.fn();
    // The canceled row gives false, not a rejection, only because the sheet had been reported as
    // shown before it ended.
    const presentApplePay = () => ({ paymentResult: `applePay${end}` });
    fakePhone('ios', {
      Stripe: { initialize: vi.fn(), isApplePayAvailable: vi.fn(), createApplePay, presentApplePay },
    });
    TestBed.configureTestingModule({ providers: appProviders });
    const stripe_payment = { country_code: 'MY', currency: 'myr' };
    // This comes before paying, because the order reads the country's settings at that moment and
    // falls back to HKD without them.
    TestBed.inject(DataService).updateCountrySettings({ stripe_payment });
    expect(await TestBed.inject(PhoneWallet).pay('pi_1_secret', purchase, vi.fn())).toBe(isPaid);
    // 1990 hundredths are asked for as 19.9, and "myr" in capitals.
    expect(createApplePay.mock.calls).toMatchObject([
      [{ currency: 'MYR', paymentSummaryItems: [{ amount: 19.9 }] }],
    ]);
  },
);
