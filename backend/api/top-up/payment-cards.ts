/*
 * Lists and removes stored cards, and answers for the vendors' own card fields. Cards are stored
 * by user and vendor, and forms gives them the field names that each vendor's list needs. A newly
 * typed card comes in through /cards/stripe/confirm, which finds the payment by its secret and
 * then declines it, settles it or has it settled later. Whoever has been added to the customers
 * gets a stripeuid in the shared user data.
 */
import { readFileSync } from 'node:fs';
import { Refusal, Reply } from '../../http/answer.ts';
import { type Call, type Services, china, international } from '../../http/paths.ts';
import {
  type Card,
  type CardVendor,
  cards,
  customerOf,
  customers,
  isDeclined,
} from '../../world/money/cards.ts';
import { payments } from '../../world/money/payments.ts';

/**
 * Both scripts are read while the module loads, so a missing file stops the start and a changed
 * one shows only after a restart.
 */
const scripts = ['stripe', 'tappay'].map((name) => ({
  name,
  script: readFileSync(new URL(`../../files/${name}-fields.js`, import.meta.url)),
}));

/** The fields by which each vendor's cards are known. */
const forms: Record<Exclude<CardVendor, 'stripe'>, (card: Card, place: number) => object> = {
  // The place is the card's index in the list, which makes the first card the default one.
  gly: ({ id, token, last4 }, place) => ({
    id,
    token,
    cardnum: masked(last4),
    expirydate: '1231',
    default_card: place === 0 ? 1 : 0,
  }),
  kPay: ({ id, token, last4 }) => ({
    id,
    token,
    cardnum: masked(last4),
    tavv: `tavv_${id}`,
    cardholdername: 'GUEST',
  }),
  tapPay: ({ id, token, last4 }) => ({ id, cardtoken: token, cardkey: `key_${id}`, last_four: last4 }),
};
/**
 * The last digits 4242 become twelve stars and 4242, as long as a full number of sixteen. The
 * forms above can use this because they call it only when a list is asked for.
 */
const masked = (last4: string) => `************${last4}`;

/** Cards: those that are stored, and the vendors' own fields for typing another. */
export default function ({ app, files, share }: Services) {
  // Handing the form straight to map gives it the card and also its index, which gly needs as the
  // place.
  const list = (path: string, vendor: keyof typeof forms, edition = {}) =>
    app.post(path, edition, ({ user, world }) => ({
      success: 1,
      data: world.part(cards).of(user.uid, vendor).map(forms[vendor]),
    }));
  list('/api/getCC', 'gly');
  list('/api/getKpayCC', 'kPay', international);
  list('/getTappayCC', 'tapPay', international);
  app.post('/user/getGlyCard', china, ({ user, world }) => ({
    success: 1,
    data: world
      .part(cards)
      .of(user.uid, 'gly')
      .map(({ id, last4 }) => ({ id, cardnum: masked(last4) })),
  }));
  app.post('/user/getTayPayCard', china, ({ user, world }) => ({
    success: 1,
    data: world
      .part(cards)
      .of(user.uid, 'tapPay')
      .map(({ id, last4 }) => ({ id, last_four: last4 })),
  }));

  app.post('/getPaymentMethods', ({ body, user, world }) => {
    // The customer id must be the user's own; any other gets an empty list and no error.
    const data = body.stripeuid === customerOf(user) ? world.part(cards).of(user.uid, 'stripe') : [];
    const card = (last4: string) => ({ last4, fingerprint: `print_${last4}`, brand: 'visa' });
    return { success: 1, data: { data: data.map(({ token, last4 }) => ({ id: token, card: card(last4) })) } };
  });

  // The vendors are tried in the order given, and the first that removes a card ends the search,
  // so one call takes away one card at most.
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

  // Adding the user comes with the answer, so that the shared user data names the same stripeuid
  // from then on.
  app.post('/stripeCreateCustomer', ({ user, world }) => {
    world.part(customers).add(user);
    return { customer: customerOf(user) };
  });
  share('user', (person, { world }) =>
    world.part(customers).has(person) ? { stripeuid: customerOf(person) } : {},
  );

  /** The vendor's answer to its fields. "002" at the end is declined, "0003" takes a few seconds. */
  files.post<{ secret: string; card: string }>('/cards/stripe/confirm', ({ body, world }) => {
    const payment = world.part(payments).bySecret(body.secret);
    if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
    // The last four characters alone decide how the payment goes.
    const last4 = String(body.card).slice(-4);
    // A declined card returns before anything is kept or settled, so the payment stays as it was
    // and another card can be tried.
    if (isDeclined(last4)) return { error: { message: 'Your card was declined.' } };
    // A card is kept only if the payment asks for it and the value is all digits; with a space or
    // a letter in it, it pays without being stored. This comes before pay, so that the store knows
    // of the card by the time the payment is settled.
    if (payment.keepsCard && /^\d+$/.test(body.card)) {
      world.part(customers).add(payment.payer);
      world.part(cards).keepWhenPaid(payment, 'stripe', last4);
    }
    // Both ways settle the same payment: at once, or through world.later for 0003. In the second
    // case the reply says processing, and the payment is still unpaid when it goes out.
    const pay = () => world.part(payments).settle(payment);
    if (last4 !== '0003') pay();
    else world.later(5000, pay);
    return { paymentIntent: { status: last4 === '0003' ? 'processing' : 'succeeded' } };
  });

  /** In the place of a phone's wallet. */
  files.get('/wallet/:secret', ({ params, world }) => {
    const payment = world.part(payments).bySecret(params.secret);
    if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
    // Nothing is settled here. The browser is sent on to the payment's own page, where the guest
    // decides.
    return new Reply(302, undefined, { Location: world.part(payments).pageOf(payment) });
  });
}

/**
 * The ids in the call are the tokens that /getPaymentMethods gave out as id. They are therefore
 * compared with the token, while the removal uses the card's own id.
 */
function removeStripe(ids: string[], { user, world }: Call<unknown>) {
  const stored = world.part(cards).of(user.uid, 'stripe');
  // A missing list matches nothing and gives 0. Unknown ids are passed over, and a single match is
  // enough for a success of 1.
  const wanted = stored.filter(({ token }) => ids?.includes(token));
  wanted.forEach(({ id }) => world.part(cards).remove(user.uid, 'stripe', id));
  return { success: wanted.length ? 1 : 0 };
}
