import { chinaApiBaseUrl } from '../../../environments/environment';
import { randomText } from '../../core/random-text';
import type { GatewayReply, Next } from './gateways';
import type { PaymentKey } from './methods';
import { mpayAddress } from './mpay';
import { Purchase } from './purchase';

interface ChinaReply extends GatewayReply {
  orderId?: string;
  /** Of a saved card's payment: "0000" when it is paid. */
  code?: unknown;
}

/** An order that the China backend makes itself: it knows the price, and answers with what the gateway needs. */
interface ChinaOrder {
  path: string;
  body?(more: Record<string, unknown>, purchase: Purchase): object;
  next(reply: ChinaReply, purchase: Purchase): Next;
  /** No code goes along, and no campaign. */
  bare?: boolean;
  /** The request takes the money itself. */
  charges?: boolean;
  /** A receipt goes to the address that the guest has given. */
  receipt?: boolean;
}

/** A hosted page, whose address is in the answer. */
const page = (path: string, method: string): ChinaOrder => ({
  path,
  body: () => ({ payment_method: method, savecard: true }),
  next: ({ url }) => ({ open: url }),
});

const ecPay = (method: string): ChinaOrder => ({
  path: '/user/createECPay',
  body: () => ({ payment_method: method }),
  next: ({ data }) => ({ document: data as string }),
});

const stripe = (method: 'wallet' | 'card'): ChinaOrder => ({
  path: '/user/createStripeIntent',
  body: ({ save }) => ({ payment_method: method, stripeSaveCard: !!save }),
  next: ({ paymentIntent }) => ({ secret: paymentIntent }),
});

const tapPay = (method: string): ChinaOrder => ({
  path: '/user/createTapPay',
  receipt: true,
  body: ({ prime }, { receipt }) => {
    const { savecard, email, code } = receipt?.() ?? {};
    return { payment_method: method, savecard, email, code, prime };
  },
  next: ({ url }) => ({ open: url }),
});

const charge = (path: string, card: string): ChinaOrder => ({
  path,
  charges: true,
  body: ({ id }) => ({ [card]: id }),
  next: ({ code }) => ({ paid: code === '0000' }),
});

/** By the keys of the packages, as the gateways of the international edition are. */
const orders = {
  rev_ewallet: page('/user/createRevenueMonster', 'wallet'),
  rev_fpx: page('/user/createRevenueMonster', 'fpx'),
  billplz: page('/user/createBillPlz', '1'),
  glyPay: page('/user/createGlyPayment', ''),
  fomoPay: page('/user/createFomoPay', ''),
  wechat: page('/user/createWCLink', 'wallet'),
  ecpay_credit: ecPay('ecpay_credit'),
  ecpay_atm: ecPay('ecpay_atm'),
  applePay: stripe('wallet'),
  googlePay: stripe('wallet'),
  stripe: stripe('card'),
  line_pay: tapPay('line_pay'),
  line_credit: tapPay('line_credit'),
  glyCard: charge('/user/glyAuthorized', 'token_id'),
  tapPayCard: charge('/user/createTapPayWithAuth', 'card_id'),
  mpay: {
    path: '/user/createMpay',
    body: (_, { gateways }) => ({ paymentMethod: gateways['mpay']?.value }),
    next: ({ orderId: id }, { amount, gateways }) => {
      if (!id) return {};
      const order = { id, amount, api: chinaApiBaseUrl, callback: '/topUpMPayCallback' };
      const payMethod = gateways['mpay']?.value;
      return { open: mpayAddress({ ...order, payMethod }, new Date(), randomText(16)) };
    },
  },
  krungsri: { path: '/user/krungsriPayment', bare: true, next: ({ data }) => ({ qr: data as string }) },
} satisfies Partial<Record<PaymentKey, ChinaOrder>>;

export type ChinaOrderKey = keyof typeof orders;

/** Undefined for a way to pay that the edition does not have yet. */
export function chinaOrderFor(key: PaymentKey): ChinaOrder | undefined {
  return (orders as Partial<Record<PaymentKey, ChinaOrder>>)[key];
}

export function chinaRequest(
  order: ChinaOrder,
  purchase: Purchase,
  location: string,
  more: Record<string, unknown> = {},
): object {
  const goods = {
    package_id: purchase.packageId,
    type: purchase.type,
    location: location || null,
    selectedAdditional: purchase.additional,
  };
  if (order.bare) return goods;
  const { referral, campaign = null } = purchase;
  return { referralCode: referral?.() ?? '', campaign, ...goods, ...order.body?.(more, purchase) };
}
