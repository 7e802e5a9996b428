/*
 * Sells gem packages to guests of the China edition. Each route made by order checks the referral
 * code, has sell open a payment for the chosen package and adds the gateway's own fields to the
 * reply. Those fields are a page, a secret, an order id, or the outcome of charging a saved card.
 * The gems are credited by the deliver function that sell gives to the payments part, not while
 * the order is made.
 */
import { leadingTo } from '../../files/gateway-document.ts';
import { type Call, type Services, china } from '../../http/paths.ts';
import { type CardVendor, cards } from '../../world/money/cards.ts';
import { chinaPackages } from '../../world/money/packages.ts';
import { type Payment, payments, secretOf } from '../../world/money/payments.ts';
import { chinaUserInfo } from '../../world/people/records.ts';
import { credit, isReferral, moneyOf, reachLevel } from '../../world/money/sales.ts';

interface Ordered {
  package_id: number;
  /** The place of the chosen addition. */
  selectedAdditional?: number;
  referralCode?: string;
  prime?: string;
  savecard?: boolean;
  stripeSaveCard?: boolean;
  token_id?: number;
  card_id?: number;
}

/** Top-ups of the China edition, whose backend makes the orders itself. */
export default function ({ app }: Services) {
  const order = (path: string, answer: (payment: Payment, call: Call<Ordered>) => object) =>
    app.post<Ordered>(path, china, (call) => {
      // A code of mere spaces is trimmed to nothing and counts as not given. A filled one that
      // isReferral rejects ends the request before a payment is opened.
      const code = call.body.referralCode?.trim();
      if (code && !isReferral(code)) return { success: 0, code: 0 };
      const payment = sell(call);
      // The answer's fields are spread last, so one called success would replace the 1.
      return payment ? { success: 1, ...answer(payment, call) } : { success: 0 };
    });
  const page = (payment: Payment, { world }: Call<Ordered>) => ({
    url: world.part(payments).pageOf(payment),
  });

  for (const gateway of ['RevenueMonster', 'BillPlz', 'FomoPay', 'WCLink'])
    order(`/user/create${gateway}`, page);
  order('/user/createGlyPayment', (payment, call) => {
    call.world.part(cards).keepWhenPaid(payment, 'gly', '1881');
    return page(payment, call);
  });
  order('/user/createTapPay', (payment, call) => {
    // Takes four digits at the very end: "x4242" gives "4242". Without them no card is kept, even
    // if savecard is set.
    const last4 = /\d{4}$/.exec(call.body.prime ?? '')?.[0];
    if (last4 && call.body.savecard) call.world.part(cards).keepWhenPaid(payment, 'tapPay', last4);
    return page(payment, call);
  });
  order('/user/createStripeIntent', (payment, { body }) => {
    payment.keepsCard = body.stripeSaveCard;
    return { paymentIntent: secretOf(payment) };
  });
  // The /mpay page looks for a payment by this number before it looks for a sale.
  order('/user/createMpay', ({ uuid }) => ({ orderId: uuid }));
  order('/user/createECPay', (payment, call) => ({ data: leadingTo(page(payment, call).url) }));
  order('/user/krungsriPayment', (payment, call) => ({ data: page(payment, call).url }));
  // A card that doesn't pay still comes with success 1, because the order was made; the outcome is
  // in code.
  order('/user/glyAuthorized', (payment, call) => charge(payment, 'gly', call.body.token_id, call));
  order('/user/createTapPayWithAuth', (payment, call) => charge(payment, 'tapPay', call.body.card_id, call));
}

function sell(call: Call<Ordered>): Payment | undefined {
  const { body, push, user, world } = call;
  const { regular, promoted } = chinaPackages(world.picture);
  const goods = [...regular, ...promoted].find(({ id }) => id === body.package_id);
  if (!goods) return undefined;
  // No array has an element at -1, so without a choice, or with a place beyond the list, nothing
  // is added to gems or price.
  const added = goods.additional_amount?.[body.selectedAdditional ?? -1];
  const gems = goods.kgem + (added?.kgem ?? 0);
  const deliver = () => {
    credit(user, gems, [], world.people);
    // The package's kgem already includes the percentage: 110 at 10 percent gives a base of 110 /
    // 1.1 = 100 and a bonus of 10. Subtracting makes both add up to kgem despite rounding. Gems of
    // an addition count in point alone.
    const kgem_base = Math.round(goods.kgem / (1 + goods.decoration.kgem_percentage / 100));
    const data = { point: gems, kgem_base, kgem_bonus: goods.kgem - kgem_base, kgem_picture: goods.picture };
    push.frame(user.uid, 'inappnotification', { type: 'topup', data });
    if (!reachLevel(user, world.people)) return;
    push.frame(user.uid, 'inappnotification', { type: 'newsvip', data: chinaUserInfo(user, call).svip });
  };
  const price = moneyOf(goods.amount + (added?.amount ?? 0), { country: 'china' });
  return world.part(payments).open(user, deliver, { goods: `${gems} K GEM`, price });
}

/**
 * The id is compared without conversion, so text doesn't match a number. A missing card and one
 * that doesn't pay get the same code, and the payment stays open.
 */
function charge(payment: Payment, vendor: CardVendor, id: unknown, { user, world }: Call<Ordered>) {
  const card = world
    .part(cards)
    .of(user.uid, vendor)
    .find((one) => one.id === id);
  if (!card?.pays) return { code: '0051' };
  world.part(payments).settle(payment);
  return { code: '0000' };
}
