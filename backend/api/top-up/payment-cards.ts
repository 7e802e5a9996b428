import { readFileSync } from 'node:fs';
import { Refusal, Reply } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { type Card, type CardVendor, cards, isDeclined } from '../../world/money/cards.ts';
import { payments } from '../../world/money/payments.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

const scripts = ['stripe', 'tappay'].map((name) => ({
  name,
  script: readFileSync(new URL(`../../files/${name}-fields.js`, import.meta.url)),
}));

/** Those whose cards the vendor keeps. */
const customers = (_world: World) => new Set<Person>();

/** Cards: those that are stored, and the vendors' own fields for typing another. */
export default function ({ app, files, share }: Services) {
  const list = (path: string, vendor: CardVendor) =>
    app.post(path, ({ user, world }) => ({
      success: 1,
      data: world.part(cards).of(user.uid, vendor).map(listed),
    }));
  list('/api/getCC', 'gly');
  list('/api/getKpayCC', 'kPay');
  list('/getTappayCC', 'tapPay');
  list('/user/getGlyCard', 'gly');
  list('/user/getTayPayCard', 'tapPay');

  app.post('/getPaymentMethods', ({ user, world }) => {
    const data = world.part(cards).of(user.uid, 'stripe');
    return {
      success: 1,
      data: { data: data.map(({ token, last4 }) => ({ id: token, card: stripeCard(last4) })) },
    };
  });

  const remove = ({ body, user, world }: Call, vendors: CardVendor[]) => ({
    success: vendors.some((vendor) => world.part(cards).remove(user.uid, vendor, body.id)) ? 1 : 0,
  });
  app.post('/api/deleteCC', (call) => remove(call, ['gly', 'kPay', 'tapPay']));
  app.post('/user/deleteGlyCard', (call) => remove(call, ['gly']));
  app.post<{ ids: string[] }>('/api/deleteStripeCard', (call) => removeStripe(call.body.ids, call));
  app.post<{ cardIds: string[] }>('/user/deleteStripeCard', (call) => removeStripe(call.body.cardIds, call));

  for (const { name, script } of scripts) {
    files.get(`/cards/${name}.js`, () => new Reply(200, script, { 'Content-Type': 'text/javascript' }));
  }

  const customerOf = ({ uid }: Person) => `cus_${uid}`;
  app.post('/stripeCreateCustomer', ({ user, world }) => {
    world.part(customers).add(user);
    return { customer: customerOf(user) };
  });
  share('user', (person, { world }) =>
    world.part(customers).has(person) ? { stripeuid: customerOf(person) } : {},
  );

  /** The vendor's answer to its fields. "0002" at the end is declined, "0003" takes a few seconds. */
  files.post<{ secret: string; card: string }>('/cards/stripe/confirm', ({ body, world }) => {
    const payment = world.part(payments).bySecret(body.secret);
    if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
    const last4 = String(body.card).slice(-4);
    if (isDeclined(last4)) return { error: { message: 'Your card was declined.' } };
    if (/^\d+$/.test(body.card)) world.part(cards).keepWhenPaid(payment, 'stripe', last4);
    const pay = () => world.part(payments).settle(payment);
    if (last4 !== '0003') pay();
    else world.later(5000, pay);
    return { paymentIntent: { status: last4 === '0003' ? 'processing' : 'succeeded' } };
  });

  /** In the place of a phone's wallet. */
  files.get('/wallet/:secret', ({ params, world }) => {
    const payment = world.part(payments).bySecret(params.secret);
    if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
    return new Reply(302, undefined, { Location: world.part(payments).pageOf(payment) });
  });
}

/** Each vendor reads fields of its own. */
function listed({ id, token, last4 }: Card, place: number) {
  const own = { tavv: 'tavv', cardholdername: 'GUEST', cardtoken: token, cardkey: `key_${id}` };
  const more = { expirydate: '1231', default_card: place === 0 ? 1 : 0 };
  return { id, token, ...more, last_four: last4, cardnum: `************${last4}`, ...own };
}

const stripeCard = (last4: string) => ({
  last4,
  fingerprint: `print_${last4}`,
  brand: 'visa',
  exp_month: 12,
  exp_year: 2031,
});

function removeStripe(ids: string[], { user, world }: Call<unknown>) {
  const stored = world.part(cards).of(user.uid, 'stripe');
  const wanted = stored.filter(({ token }) => ids?.includes(token));
  wanted.forEach(({ id }) => world.part(cards).remove(user.uid, 'stripe', id));
  return { success: wanted.length ? 1 : 0 };
}
