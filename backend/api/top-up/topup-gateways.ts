/*
 * Opens payments for orders that already exist and leads the guest to a page where they can be
 * paid. Amount and orderid from a request go through billOf, which finds the sale, compares the
 * sum and opens a payment in the world's payments part. The route then answers with the payment's
 * page, its secret or a redirect. Two routes need no page: charge looks for a saved card and
 * settles the payment at once.
 */
import { createDecipheriv, createHash } from 'node:crypto';
import { leadingTo } from '../../files/gateway-document.ts';
import { Refusal, Reply } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { linkPassphrase, mpayKey } from '../../settings.ts';
import { type CardVendor, cards, customerOf } from '../../world/money/cards.ts';
import { type Payment, payments, secretOf } from '../../world/money/payments.ts';
import { isReferral, moneyOf, saleOf } from '../../world/money/sales.ts';

/** An order that the app has written down before. */
interface Ordered {
  amount: number;
  orderid: string;
  uid?: string;
  /**
   * Gateways send fields of their own, such as savecard, prime, token or customer. They arrive as
   * unknown, so they have to be compared or converted before use.
   */
  [more: string]: unknown;
}

type Order = Call<Ordered>;
type Asked = Pick<Ordered, 'amount' | 'orderid'>;

/**
 * Returned as an ordinary body, while the pages that redirect a browser throw a Refusal instead.
 */
const refused = { success: 0 };

/** The gateways' side of the backends. All lead to the cashier, once the invoice is found and the sum agrees. */
export default function ({ app, files }: Services) {
  // Builds the route of one gateway: node is the key under which the sale is looked up, answer
  // wraps the page's address in the shape this route returns, and keeps is passed just where a
  // card may be stored.
  const linked = (path: string, node: string, answer: (page: string) => object, keeps?: CardVendor) =>
    app.post<Ordered>(path, (call) => {
      const payment = billOf(node, call.body, call);
      // An unknown order or a differing sum gives undefined, which never equals a user, so this
      // one comparison covers a missing payment as well as another payer.
      if (payment?.payer !== call.user) return refused;
      // Both are needed: a vendor from the route and the wish from the request. /tapPayWithAuth
      // passes no vendor, so savecard changes nothing there.
      if (keeps && call.body.savecard) {
        call.world.part(cards).keepWhenPaid(payment, keeps, cardOf(call.body.prime));
      }
      return answer(pageOf(payment, call));
    });

  linked('/gly', 'glyPayment', (data) => ({ data }), 'gly');
  linked('/revMonster', 'revenuemonster', (url) => ({ item: { url } }));
  linked('/fomoPay', 'fomopayinvoice', (url) => ({ url }));
  linked('/generateNetsPaymentLink', 'enetsInvoice', (link) => ({ link }));
  linked('/createBillplz', 'billplz', (url) => ({ url }));
  linked('/tapPay', 'tappay', (payment_url) => ({ data: { payment_url } }), 'tapPay');
  linked('/tapPayWithAuth', 'tappay', (payment_url) => ({ data: { payment_url } }));
  linked('/krungsriPayment', 'krungsriPayment', (qrcodeContent) => ({
    data: { success: 'true', qrcodeContent },
  }));

  app.post<Ordered>('/glyAuthorized', (call) => {
    const isPaid = charge('glyPayment', 'gly', call.user.uid, call);
    // Compared with undefined and not just tested for truth, because false means that the card was
    // found but doesn't pay, which has a code of its own.
    return isPaid === undefined ? refused : { data: { error: { code: isPaid ? '0000' : '0051' } } };
  });
  files.post<Ordered>('/kpayWithAuth', (call) => {
    const isPaid = charge('kPay', 'kPay', String(call.body.uid), call);
    return isPaid === undefined ? refused : { data: { code: 10000, data: { result: isPaid ? 2 : 1 } } };
  });

  /** A payment that a card or a phone's wallet has yet to make. */
  for (const path of ['/stripeIntent', '/stripeIntent2']) {
    app.post<Ordered>(path, (call) => {
      const payment = billOf('stripe', call.body, call);
      if (payment?.payer !== call.user) return refused;
      payment.keepsCard = call.body['customer'] === customerOf(call.user);
      return { paymentIntent: secretOf(payment) };
    });
  }

  app.post('/api/checkAmbassadorCode2', ({ body }) => ({ isExists: isReferral(body.code) ? 1 : 0 }));

  /** Pages that a browser opens by itself, without a token. */
  app.get('/ecpay', { open: true }, (call) => toPage('ecPay', call.query, call));
  app.post<Ordered>('/ecPay', (call) => {
    const payment = billOf('ecPay', call.body, call);
    if (payment?.payer !== call.user) return refused;
    return new Reply(200, leadingTo(pageOf(payment, call)), { 'Content-Type': 'text/html; charset=utf-8' });
  });
  for (const path of ['/createGoogleTappay', '/createAppleTappay']) {
    // With a code, the order is read from the sealed text; without one, amount and orderid come
    // straight from the query.
    app.get(path, { open: true }, (call) =>
      toPage('tappay', call.query.code ? unsealed(call.query.code) : call.query, call),
    );
  }
  files.get('/kpay', (call) => toPage('kPay', unsealed(call.query.code), call));
  files.get('/global-wallet', (call) => toPage('stripe', unsealed(call.query.code), call));

  files.get('/mpay', (call) => {
    const { query } = call;
    // Comes before any use of the order's fields. The digest is lower-case hex, so a hash in
    // capitals doesn't match.
    if (query.hash !== mpayHash(query)) throw new Refusal(400, { message: 'The signature is wrong.' });
    // The gateway's sum has decimals, the sale's counts hundredths: 19.99 * 100 is
    // 1998.9999999999998 in floating point and is rounded to 1999. It becomes text again because
    // toPage expects query strings.
    const order = { amount: String(Math.round(Number(query.amt) * 100)), orderid: query.ordernum };
    // Payments are asked before sales, since /user/createMpay gives out a payment's uuid as the
    // order id. Any other number is looked up as a sale under mpay.
    const made = call.world.part(payments).find(query.ordernum);
    return made ? redirect(pageOf(made, call)) : toPage('mpay', order, call);
  });
  app.get('/hellopayment', { open: true }, ({ words }) =>
    words('Thank you. You can go back to the app.', '谢谢，可以返回应用了。'),
  );
}

/** Undefined unless the invoice is there and the sum is the same. */
function billOf(node: string, { amount, orderid }: Asked, call: Call<unknown>): Payment | undefined {
  const found = saleOf(node, String(orderid), call);
  // A strict comparison, so the text "100" differs from the number 100, and NaN from an unreadable
  // amount equals no sum.
  if (!found || found.sale.amount !== amount) return undefined;
  const { sale, payer } = found;
  const bill = { goods: sale.goods, price: moneyOf(sale.amount, payer) };
  // Delivery is passed on as a function, so opening the payment hands over no goods yet.
  return call.world.part(payments).open(payer, () => sale.deliver(), bill);
}

function pageOf(payment: Payment, { world }: Call<unknown>): string {
  return world.part(payments).pageOf(payment);
}

/**
 * Query values are text, so the amount is made a number before billOf compares it.
 */
function toPage(node: string, query: Record<string, string>, call: Call<unknown>): Reply {
  const payment = billOf(node, { amount: Number(query.amount), orderid: query.orderid }, call);
  if (!payment) throw new Refusal(404, { message: 'There is no such order.' });
  return redirect(pageOf(payment, call));
}

const redirect = (Location: string) => new Reply(302, undefined, { Location });

/** Whether a saved card pays; undefined when there is no such card or order. */
function charge(node: string, vendor: CardVendor, uid: string, call: Order): boolean | undefined {
  const payment = billOf(node, call.body, call);
  const card = call.world
    .part(cards)
    .of(uid, vendor)
    .find(({ token }) => token === call.body.token);
  // The card is searched among those of uid, and the payment has to belong to the same uid.
  if (payment?.payer.uid !== uid || !card) return undefined;
  // The payment stays unsettled here.
  if (!card.pays) return false;
  call.world.part(payments).settle(payment);
  return true;
}

/** The last digits of a typed card, which its prime ends in. */
const cardOf = (prime: unknown) => /\d{4}$/.exec(String(prime))?.[0] ?? '1881';

/**
 * Reads a Base64 text laid out like OpenSSL's salted format: eight bytes that are skipped, eight
 * bytes of salt, then the ciphertext. Chained MD5 over passphrase and salt makes three digests of
 * 16 bytes; the first two form the 32-byte key, the third the initial vector.
 */
function unsealed(code = ''): Record<string, string> {
  const sealed = Buffer.from(code, 'base64');
  const secret = Buffer.concat([Buffer.from(linkPassphrase), sealed.subarray(8, 16)]);
  const md5 = (...parts: Buffer[]) => createHash('md5').update(Buffer.concat(parts)).digest();
  const first = md5(secret);
  const second = md5(md5(secret), secret);
  // A wrong key or damaged text commonly surfaces as a padding error in final(), which becomes a
  // Refusal with status 400.
  try {
    const opened = createDecipheriv('aes-256-cbc', Buffer.concat([first, second]), md5(second, secret));
    const text = Buffer.concat([opened.update(sealed.subarray(16)), opened.final()]).toString();
    // URLSearchParams would read a plus as a space. Escaped first, "orderid=a+b" keeps its value
    // "a+b".
    return Object.fromEntries(new URLSearchParams(text.replaceAll('+', '%2B')));
  } catch {
    throw new Refusal(400, { message: 'This link was not made by the app.' });
  }
}

/**
 * The order is part of the signature, as the values are joined without a separator. Splitting at
 * runs of whitespace lets the list wrap over lines.
 */
const signed =
  `accounttype amt currency customerid customizeddata datetime extrafield1 extrafield2 extrafield3 locale
  merchant_tid merchantid notifyurl ordernum paymethod returnurl storeid tokenid`.split(/\s+/);

/**
 * Absent fields count as empty text. With salt s, amt 10, ordernum A1 and nothing else, the hashed
 * text is "s;10A1;" followed by the key.
 */
function mpayHash(fields: Record<string, string>): string {
  const text = `${fields.salt};${signed.map((name) => fields[name] ?? '').join('')};${mpayKey}`;
  return createHash('sha256').update(text).digest('hex');
}
