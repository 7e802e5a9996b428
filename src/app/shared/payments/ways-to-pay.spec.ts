/*
 * Checks two decisions of the checkout: for which callers Apple Pay is offered, and which gateway
 * a saved card is sent to. The first calls `walletsFor` directly; the second runs the real
 * Checkout with a PaymentDesk that merely records its call.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Checkout } from './checkout';
import { walletsFor } from './methods';
import { PaymentDesk } from './payment-desk';
import { Purchase } from './purchase';
import { SavedCard } from './saved-cards';

/**
 * Only a membership gets a type of its own; the other callers share 'topup', as these tests turn
 * on the caller and the gateways.
 */
function purchaseOf(caller: Purchase['caller'], gateways: Purchase['gateways'] = {}): Purchase {
  const type = caller === 'membership' ? 'newmembership' : 'topup';
  return { caller, type, amount: 1990, price: 'RM 19.90', gateways, fields: {} };
}

describe('the ways to pay', () => {
  // The rows differ by this setting for memberships alone: with no gateways they expect no wallet,
  // while a sheet or a deal expects Apple Pay all the same.
  const open = { applePay: { selected: 1 } };

  it.each([
    ['international', 'sheet', {}, ['applePay']],
    ['international', 'membership', {}, []],
    ['international', 'membership', open, ['applePay']],
    ['china', 'deal', {}, ['applePay']],
    ['china', 'membership', {}, []],
    ['china', 'membership', open, ['applePay']],
  ] as const)('%s, %s: Apple Pay while the app’s settings open it', (edition, caller, gateways, keys) => {
    const wallets = walletsFor(purchaseOf(caller, gateways), edition, true, true);
    expect(wallets.map(({ key }) => key)).toEqual(keys);
  });

  it.each([
    ['shop', ['glyCard', { savedCard: true }]],
    ['deal', ['glyCard', { savedCard: true }]],
    ['membership', ['glyPay']],
  ] as const)('%s: a saved card is charged, or leads to its gateway’s page', async (caller, [key, means]) => {
    const pay = vi.fn(async () => false);
    TestBed.configureTestingModule({
      providers: [...appProviders, { provide: PaymentDesk, useValue: { pay } }],
    });
    const card: SavedCard = { vendor: 'gly', id: '1', number: '************4242', token: { token: 'T1' } };
    const purchase = purchaseOf(caller);
    await TestBed.inject(Checkout).payWithCard(card, purchase);
    // A row without `means` adds no third argument, so a membership must reach the desk with
    // exactly the key and the purchase.
    const rest = means ? [expect.objectContaining(means)] : [];
    expect(pay).toHaveBeenCalledExactlyOnceWith(key, purchase, ...rest);
  });
});
