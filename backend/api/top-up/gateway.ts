/*
 * Sells gems in the international edition. Both POST routes open a payment with topUp; one then
 * sends the guest to a payment page, the other settles at once. topUp does not credit the gems
 * itself but hands the store a function that does. Afterwards the payment can be asked for by its
 * uuid.
 */
import { refuse } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { toPaymentPage } from '../../http/payment-page.ts';
import { gemLedger } from '../../world/money/gem-ledger.ts';
import { type Payment, payments, secretOf } from '../../world/money/payments.ts';
import { moneyOf } from '../../world/money/sales.ts';
import { gemPrice } from '../../world/house/settings.ts';

interface TopUp {
  countryKey: string;
  /** In hundredths of the currency. */
  transAmount: number;
}

/** Payments of the international edition. */
export default function ({ account }: Services) {
  account.post<TopUp>('/gateway/v1/transaction/instant/topup', (call) => toPaymentPage(topUp(call), call));

  /** The phone's own payment sheet has no provider here, so it always succeeds. */
  account.post<TopUp>('/gateway/v1/transaction/topup/instant/payment_intents', (call) => {
    const payment = topUp(call);
    call.world.part(payments).settle(payment);
    return { uuid: payment.uuid, paymentIntent: secretOf(payment) };
  });

  account.get('/gateway/v1/transaction', ({ query, user, world }) => {
    const payment = world.part(payments).find(query.uuid);
    // An unknown uuid, somebody else's payment and one that is not paid get the same answer.
    // refuse has to throw, as the next line reads the payment.
    if (payment?.payer !== user || payment.state !== 'paid') refuse(40001, 'This payment has not arrived.');
    return { uuid: payment.uuid };
  });
}

/**
 * At a gem price of 0.5, an amount of 1270 is 12.7 in currency and 25.4 gems, rounded down to 25.
 */
function topUp({ body, user, world }: Call<TopUp>): Payment {
  const { transAmount, countryKey: country } = body;
  // Written this way round, the test also stops a missing or non-numeric amount, which "below
  // zero" would let through. Zero passes.
  if (!(transAmount >= 0)) refuse(40002, 'This is no sum to pay.');
  // At the country's own price of a gem, whatever the phone says.
  const gems = Math.floor(transAmount / 100 / gemPrice(country));
  // The balance is read when this runs, not when the payment opens, so gems gained or spent in
  // between still count.
  const deliver = () =>
    world
      .part(gemLedger)
      .as('Top-up', () => world.people.change(user, { kgem_balance: user.kgem_balance + gems }));
  const bill = { goods: `${gems} K GEM`, price: moneyOf(transAmount, { country }) };
  return world.part(payments).open(user, deliver, bill);
}
