import { globalWalletPage, kpayBaseUrl } from '../../../environments/environment';
import { randomText } from '../../core/random-text';
import { UserInfo } from '../../core/records/user';
import type { PaymentKey } from './methods';
import { mpayAddress } from './mpay';
import { orderQuery } from './order-query';
import { Purchase } from './purchase';

/** What a gateway's answer leads to; an answer without any of it leads nowhere. */
export interface Next {
  /** The address of a page on which the guest pays. */
  open?: string;
  /** Such a page itself. */
  document?: string;
  /** What a QR code says, for the guest's bank. */
  qr?: string;
  /** Of a payment that a card or the phone's wallet has yet to make. */
  secret?: string;
  /** A saved card has been charged, or not. */
  paid?: boolean;
}

export interface Order {
  /** Under which the invoice stands, and by which the backend and the gateway know the payment. */
  id: string;
  purchase: Purchase;
  user: UserInfo;
  country: string;
  /** The outlet; empty without one. */
  location: string;
  language: string;
  /** The application backend. */
  api: string;
  /** What one way to pay needs besides: a saved card, or what the card's vendor gave for a typed one. */
  more: Record<string, unknown>;
}

/** As far as they are read; each gateway has its own. */
export interface GatewayReply {
  url?: string;
  link?: string;
  item?: { url?: string };
  paymentIntent?: string;
  data?: unknown;
}

export interface Gateway {
  /** Where its invoices lie in the realtime database. */
  node: string;
  /** Invoices go by a key of the database, unless by "KR" with the time and three digits, or by the time alone. */
  id?: 'KR' | 'ms';
  /** What its invoices leave out. */
  without?: readonly string[];
  /** Without an outlet, an invoice says so with an empty text; or it has no such field, or never has it. */
  location?: 'asStored' | 'none';
  /** Its invoices name the country whoever asks; others do only for the shop. */
  namesCountry?: boolean;
  /** The smallest amount that it takes, in hundredths. */
  least?: number;
  /** A receipt goes to the address that the guest has given for it. */
  receipt?: boolean;
  /** The country where its invoices say of a membership what they say of gems; elsewhere they only name it. */
  membershipsInFull?: string;
  /** What its invoices say besides. */
  also?(order: Order): object;
  /** Without one, the app itself builds the address of the page. */
  path?: string;
  body?(order: Order): object;
  /** Answers with a text in place of a record. */
  text?: boolean;
  /** The request takes the money itself. */
  charges?: boolean;
  next(reply: GatewayReply, order: Order): Next;
}

const inData = <T>({ data }: GatewayReply) => (data ?? {}) as Partial<T>;

/** What nearly every request begins with. */
const basics = ({ purchase: { type, amount }, id }: Order) => ({ type, amount, orderid: id });
const campaignOf = ({ purchase }: Order) => purchase.campaign ?? null;
const phoneOf = ({ phone_country, phone_number }: UserInfo) => `${phone_country ?? ''}${phone_number ?? ''}`;
const payer = ({ user }: Order) => ({ mobile: phoneOf(user), email: user.email, name: user.name });

/** The sheet for a short balance repeats in its requests what the invoice says of the gems. */
function gemsOf({ purchase: { caller, fields } }: Order): object {
  if (caller !== 'sheet') return {};
  const { kcash_base, kcash_bonus, kcash_picture } = fields;
  return { kcash_base, kcash_bonus, kcash_picture };
}

const revenueMonster = (kind: string): Gateway => ({
  node: 'revenuemonster',
  without: ['type', 'email'],
  location: 'asStored',
  path: '/revMonster',
  body: (order) => ({
    rev_type: kind,
    ...basics(order),
    uid: order.user.uid,
    ...gemsOf(order),
    location: order.location || null,
    campaign: order.purchase.campaign,
  }),
  next: ({ item }) => ({ open: item?.url }),
});

const ecPay = (method: string): Gateway => ({
  node: 'ecPay',
  id: 'KR',
  namesCountry: true,
  next: (_, { api, id, purchase: { amount } }) => ({
    open: `${api}/ecpay?amount=${amount}&method=${method}&orderid=${id}&type=topup`,
  }),
});

/** The sheet gets the gateway's own document in place of an address. */
const ecPayDocument = (method: string): Partial<Gateway> => ({
  without: ['referralcode'],
  path: '/ecPay',
  text: true,
  body: (order) => ({ method, ...basics(order), ...payer(order) }),
  next: (reply) => ({ document: typeof reply === 'string' ? reply : undefined }),
});

const kPay = (method: string): Gateway => ({
  node: 'kPay',
  id: 'KR',
  next: (_, { id, purchase: { amount, type } }) => {
    const code = orderQuery([
      ['amount', amount],
      ['orderid', id],
      ['type', type],
      ['method', method],
    ]);
    return { open: `${kpayBaseUrl}/kpay?code=${code}` };
  },
});

const tapPay = (method: string): Gateway => ({
  node: 'tappay',
  namesCountry: true,
  receipt: true,
  also: ({ purchase }) => ({ savecard: purchase.receipt?.().savecard }),
  path: '/tapPay',
  body: (order) => ({
    savecard: order.purchase.receipt?.().savecard,
    method,
    prime: order.more['prime'],
    ...basics(order),
    ...payer(order),
    campaign: campaignOf(order),
  }),
  next: (reply) => ({ open: inData<{ payment_url: string }>(reply).payment_url }),
});

/** The pages that take the payment of a phone's wallet get the name twice, and no address. */
const walletFields = ({ id, user, purchase: { type, amount, campaign } }: Order): [string, unknown][] => [
  ['email', user.name],
  ['name', user.name],
  ['phone', phoneOf(user)],
  ['type', type],
  ['amount', amount],
  ['orderid', id],
  ['uid', user.uid],
  ['campaign', campaign ?? null],
];

const stripe = (method: string): Gateway => ({
  node: 'stripe',
  namesCountry: true,
  also: () => ({ method }),
  path: '/stripeIntent',
  body: ({ country, id, purchase: { amount, campaign }, more }) => ({
    country,
    orderid: id,
    type: 'topup',
    amount,
    customer: more['customer'] ?? '',
    campaign,
  }),
  next: ({ paymentIntent }) => ({ secret: paymentIntent }),
});

/** The sheet of the parties only offers the one, and the other is China's alone. */
type WithoutGateway = 'revenuemonster' | 'wechat';

/** The ways to pay, by the key under which a package offers them; saved cards have keys of their own. */
const gateways = {
  glyPay: {
    node: 'glyPayment',
    without: ['type', 'email'],
    location: 'asStored',
    path: '/gly',
    body: ({ purchase: { type, amount, campaign }, id, user }) => ({
      type,
      savecard: true,
      amount,
      orderid: id,
      uid: user.uid,
      campaign,
    }),
    next: ({ data }) => ({ open: data as string }),
  },
  glyCard: {
    node: 'glyPayment',
    without: ['type'],
    location: 'none',
    path: '/glyAuthorized',
    charges: true,
    body: ({ purchase: { type, amount, campaign }, id, user, location, more }) => ({
      type,
      token: more['token'],
      amount,
      orderid: id,
      uid: user.uid,
      location: location || null,
      campaign,
    }),
    next: (reply) => ({ paid: inData<{ error: { code: string } }>(reply).error?.code === '0000' }),
  },
  rev_fpx: revenueMonster('fpx'),
  rev_ewallet: revenueMonster('e-wallet'),
  fomoPay: {
    node: 'fomopayinvoice',
    membershipsInFull: 'china',
    path: '/fomoPay',
    body: (order) => ({ ...basics(order), ...gemsOf(order), campaign: order.purchase.campaign }),
    next: ({ url }) => ({ open: url }),
  },
  eNets: {
    node: 'enetsInvoice',
    without: ['campaign'],
    path: '/generateNetsPaymentLink',
    body: (order) => ({ ...basics(order), ...gemsOf(order) }),
    next: ({ link }) => ({ open: link }),
  },
  billplz: {
    node: 'billplz',
    path: '/createBillplz',
    body: (order) => ({
      ...basics(order),
      type: 'topup',
      ...payer(order),
      campaign: order.purchase.campaign,
    }),
    next: ({ url }) => ({ open: url }),
  },
  mpay: {
    node: 'mpay',
    next: (_, { id, api, purchase: { amount, gateways: offered, type } }) => {
      const callback = type === 'topup' ? '/topUpMPayCallback' : '/membershipMPayCallback';
      const order = { id, amount, api, callback, payMethod: offered['mpay']?.value };
      return { open: mpayAddress(order, new Date(), randomText(16)) };
    },
  },
  ecpay_credit: ecPay('card'),
  ecpay_atm: ecPay('atm'),
  kPay_Ali: kPay('kPay_Ali'),
  kPay_Wechat: kPay('kPay_Wechat'),
  kPay_Credit: kPay('kPay_Credit'),
  kPayCard: {
    node: 'kPay',
    without: ['type'],
    location: 'none',
    path: `${kpayBaseUrl}/kpayWithAuth`,
    charges: true,
    body: (order) => ({
      cardholdername: order.more['cardholdername'],
      tavv: order.more['tavv'],
      token: order.more['token'],
      ...basics(order),
      uid: order.user.uid,
      location: order.location || null,
      campaign: campaignOf(order),
    }),
    next: (reply) => {
      const { code, data } = inData<{ code: number | string; data: { result: number } }>(reply);
      return { paid: String(code) === '10000' && Number(data?.result) === 2 };
    },
  },
  krungsri: {
    node: 'krungsriPayment',
    id: 'ms',
    without: ['type', 'email'],
    location: 'asStored',
    path: '/krungsriPayment',
    body: (order) => ({
      type: 'topup',
      savecard: true,
      amount: order.purchase.amount,
      orderid: order.id,
      uid: order.user.uid,
      campaign: campaignOf(order),
    }),
    next: (reply) => {
      const { success, qrcodeContent } = inData<{ success: string; qrcodeContent: string }>(reply);
      return { qr: success === 'true' ? qrcodeContent : undefined };
    },
  },
  applePay: stripe('apple pay'),
  googlePay: stripe('google pay'),
  stripe: { ...stripe('credit/debit card'), path: '/stripeIntent2' },
  line_credit: tapPay('credit_card'),
  line_pay: tapPay('line_pay'),
  tapPayCard: {
    ...tapPay(''),
    also: undefined,
    path: '/tapPayWithAuth',
    body: (order) => ({
      cardtoken: order.more['cardtoken'],
      cardkey: order.more['cardkey'],
      ...basics(order),
      ...payer(order),
      campaign: campaignOf(order),
    }),
  },
  line_google: {
    node: 'tappay',
    location: 'asStored',
    receipt: true,
    next: (_, order) => ({ open: `${order.api}/createGoogleTappay?code=${orderQuery(walletFields(order))}` }),
  },
  line_apple: {
    node: 'tappay',
    location: 'asStored',
    receipt: true,
    next: (_, order) => {
      const code = orderQuery([...walletFields(order), ['language', order.language]]);
      return { open: `${order.api}/createAppleTappay?code=${code}` };
    },
  },
  global_wallet: {
    node: 'stripe',
    location: 'asStored',
    receipt: true,
    next: (_, order) => {
      const place: [string, unknown][] = [
        ['country', order.country],
        ['language', order.language],
      ];
      return { open: `${globalWalletPage}?code=${orderQuery([...walletFields(order), ...place])}` };
    },
  },
} satisfies Record<Exclude<PaymentKey, WithoutGateway>, Gateway>;

const limited = { least: 20 };

/** Where a page's payments differ from the shop's. */
const differences: Partial<Record<Purchase['caller'], Partial<Record<PaymentKey, Partial<Gateway>>>>> = {
  deal: {
    line_apple: {
      without: ['type', 'email', 'code'],
      next: (_, order) => {
        const query = walletFields(order).map(
          ([name, value]) => `${name}=${encodeURIComponent(String(value))}`,
        );
        return { open: `${order.api}/createAppleTappay?${query.join('&')}` };
      },
    },
  },
  sheet: {
    glyPay: limited,
    glyCard: limited,
    rev_fpx: limited,
    rev_ewallet: limited,
    fomoPay: limited,
    eNets: {
      ...limited,
      without: ['type', 'campaign', 'kcash_base', 'kcash_bonus', 'kcash_picture'],
      also: ({ purchase }) => ({ vip: purchase.type }),
    },
    ecpay_credit: ecPayDocument('card'),
    ecpay_atm: ecPayDocument('atm'),
  },
};

export function gatewayFor(key: PaymentKey, { caller }: Purchase): Gateway {
  const gateway = (gateways as Partial<Record<PaymentKey, Gateway>>)[key];
  if (!gateway) throw new Error(`No gateway takes "${key}".`);
  return { ...gateway, ...differences[caller]?.[key] };
}
