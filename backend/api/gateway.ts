/*
 * Opens gem top-ups and membership payments, and credits the gems once a payment is made. A
 * request opens an unpaid transaction and either sends the phone to a hosted page or hands it a
 * payment intent. Tapping the page's button, or the instant intent for a top-up, runs the same pay
 * step. The phone can then ask whether its transaction has been paid. Transactions live in a map
 * for as long as this set of routes does.
 */
import { randomUUID } from 'node:crypto';
import type { Backend } from '../backend.ts';
import { Refusal, Reply, refuse } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';
import type { Person } from '../world/people.ts';

interface Transaction {
  uuid: string;
  payer: Person;
  gems: number;
  paid: boolean;
}

interface TopUp {
  countryKey: string;
  /** Money for one gem. */
  currencyRate: number;
  /** In hundredths of the currency. */
  transAmount: number;
}

/** Payments. The hosted payment page takes no money, only a tap. */
export default function ({ account, files }: Services) {
  const transactions = new Map<string, Transaction>();

  function open(payer: Person, { transAmount, currencyRate }: Partial<TopUp> = {}): Transaction {
    // An amount of 1000 at a rate of 0.5 is 10 in money and buys 20 gems; part of a gem is
    // dropped. A missing or zero amount or rate gives 0, which is how memberships open.
    const gems = transAmount && currencyRate ? Math.floor(transAmount / 100 / currencyRate) : 0;
    const transaction = { uuid: randomUUID(), payer, gems, paid: false };
    transactions.set(transaction.uuid, transaction);
    return transaction;
  }

  function pay(transaction: Transaction, { people }: Backend['world']): void {
    // A second tap on the page must not credit the gems again.
    if (transaction.paid) return;
    transaction.paid = true;
    const { payer, gems } = transaction;
    people.change(payer, { kgem_balance: payer.kgem_balance + gems });
  }

  const toPaymentPage = ({ uuid }: Transaction, { assetHost }: Backend['world']) =>
    new Reply(201, { status: 'SUCCESS', data: { uuid } }, { Location: `${assetHost}/pay/${uuid}` });

  account.post<TopUp>('/gateway/v1/transaction/instant/topup', ({ body, user, world }) =>
    toPaymentPage(open(user, body), world),
  );

  /** The phone's own payment sheet has no provider here, so it always succeeds. */
  account.post<TopUp>('/gateway/v1/transaction/topup/instant/payment_intents', ({ body, user, world }) => {
    const transaction = open(user, body);
    pay(transaction, world);
    return { uuid: transaction.uuid, paymentIntent: `pi_${transaction.uuid}_secret_local` };
  });

  account.get('/gateway/v1/transaction', ({ query, user }) => {
    const transaction = transactions.get(query.uuid);
    // An unknown id, another user's transaction and an unpaid one all get the same refusal, which
    // must throw because the uuid is read next.
    if (transaction?.payer !== user || !transaction.paid) refuse(40001, 'This payment has not arrived.');
    return { uuid: transaction.uuid };
  });

  account.post('/gateway/v1/transaction/membership/:id/subscribe', ({ user, world }) =>
    toPaymentPage(open(user), world),
  );
  account.post('/gateway/v1/transaction/membership/:id/subscribe/payment_intents', ({ user }) => ({
    paymentIntent: `pi_${open(user).uuid}_secret_local`,
  }));
  account.post('/gateway/v1/transaction/membership/:id/unsubscribe', ({ params }) => ({ id: params.id }));
  account.post('/gateway/v1/transaction/membership/:id/claim', () => [{ key: 'SING_PASS', value: 1 }]);

  files.get('/pay/:uuid', ({ params }) => {
    // Found by uuid alone, since this handler reads no user.
    const transaction = transactions.get(params.uuid);
    if (!transaction) throw new Refusal(404, { message: 'There is no such payment.' });
    return page(transaction.paid ? '<p>Paid. You can go back to the app.</p>' : '<button>Pay</button>');
  });

  files.post('/pay/:uuid', ({ params, world }) => {
    const transaction = transactions.get(params.uuid);
    if (!transaction) throw new Refusal(404, { message: 'There is no such payment.' });
    pay(transaction, world);
    return page('<p>Paid. You can go back to the app.</p>');
  });
}

function page(content: string): Reply {
  // The form has no action, so the button posts to the page's own address, which is the route that
  // pays.
  const html = `<!doctype html><meta name="viewport" content="width=device-width"><title>Payment</title>
    <form method="post">${content}</form>`;
  return new Reply(200, html, { 'Content-Type': 'text/html; charset=utf-8' });
}
