/*
 * Sells term plans and hands out their daily rewards. Both subscribe routes go through order,
 * which opens a payment and gives it a callback that starts the subscription, so asking to
 * subscribe does not yet grant anything. The claim and unsubscribe routes work on the
 * subscriptions part directly and answer with a numbered refusal when it declines.
 */
import { refuse } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { toPaymentPage } from '../../http/payment-page.ts';
import { type Payment, payments, secretOf } from '../../world/money/payments.ts';
import { moneyOf } from '../../world/money/sales.ts';
import { countrySettings, gemPrice } from '../../world/house/settings.ts';
import { subscriptions } from '../../world/market/subscriptions.ts';

/** Plans that are paid for a term, and give something every day. */
export default function ({ account }: Services) {
  account.get('/core/v1/product', plansFor);

  // The check-ins are held back, and the plan's id goes out twice, as id and as product.id.
  account.get('/account/v1/me/subscription', ({ user, world }) =>
    world
      .part(subscriptions)
      .of(user)
      .map(({ plan: id, checkins: _, ...term }) => ({ id, product: { id }, ...term })),
  );

  const path = '/gateway/v1/transaction/membership/:id';
  account.post(`${path}/subscribe`, (call) => toPaymentPage(order(call), call));
  account.post(`${path}/subscribe/payment_intents`, (call) => ({ paymentIntent: secretOf(order(call)) }));
  account.post(`${path}/claim`, ({ params, user, world }) => {
    const rewards = world.part(subscriptions).claim(user, Number(params.id));
    return rewards ?? refuse(40010, 'There is nothing to claim today.');
  });
  account.post(`${path}/unsubscribe`, ({ params, user, world }) => {
    if (!world.part(subscriptions).end(user, Number(params.id))) refuse(40011, 'This has ended already.');
    return { id: params.id };
  });
}

function plansFor({ user, world }: Call) {
  const { stripe_payment } = countrySettings(user.country, '');
  return world.part(subscriptions).plans(user, gemPrice(user.country), stripe_payment.currency.toUpperCase());
}

/**
 * The plan is taken from the list made for this guest, so its price and isOwned do not come from
 * the request. An id that is not a number becomes NaN, matches no plan and is refused.
 */
function order(call: Call): Payment {
  const { params, user, world } = call;
  const plan = plansFor(call).find(({ id }) => id === Number(params.id));
  if (!plan || plan.isOwned) refuse(40012, 'This cannot be bought now.');
  // The plan's id is fixed here, while the subscription starts only when the payment calls this
  // function.
  const deliver = () => world.part(subscriptions).subscribe(user, plan.id);
  return world.part(payments).open(user, deliver, { goods: plan.name, price: moneyOf(plan.price, user) });
}
