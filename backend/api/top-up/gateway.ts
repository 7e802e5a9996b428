import { refuse } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { toPaymentPage } from '../../http/payment-page.ts';
import { type Payment, payments, secretOf } from '../../world/money/payments.ts';
import { moneyOf } from '../../world/money/sales.ts';

interface TopUp {
  countryKey: string;
  /** Money for one gem. */
  currencyRate: number;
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
    if (payment?.payer !== user || payment.state !== 'paid') refuse(40001, 'This payment has not arrived.');
    return { uuid: payment.uuid };
  });
}

function topUp({ body, user, world }: Call<TopUp>): Payment {
  const { transAmount, currencyRate } = body;
  const gems = transAmount && currencyRate ? Math.floor(transAmount / 100 / currencyRate) : 0;
  const bill = { goods: `${gems} K GEM`, price: moneyOf(transAmount ?? 0, user) };
  return world
    .part(payments)
    .open(user, () => world.people.change(user, { kgem_balance: user.kgem_balance + gems }), bill);
}
