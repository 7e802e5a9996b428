import { EditionName } from '../../core/edition';
import type { ChinaOrderKey } from './china-orders';
import { Purchase, isOpen } from './purchase';

export type CardVendor = keyof typeof cardVendors;

/** A way to pay, as a page offers it. */
export interface PaymentMethod {
  /** Under which a package opens it. */
  key: MethodKey;
  label: string;
  icon: string;
  /** Whose it is: tells it from others with the same label. */
  vendor: string;
  /** Open at any value that is not empty. */
  anyValue?: boolean;
}

/** Who keeps cards for the next payment. */
export const cardVendors = { gly: 'GLY', kPay: 'KPay', tapPay: 'TapPay', stripe: 'Stripe' };

const { gly, kPay, tapPay, stripe } = cardVendors;
const revenueMonster = 'Revenue Monster';

const banking = { label: 'packagedetails2.Online Banking', icon: 'business-outline' };
const wallet = { label: 'packagedetails2.E-Wallet', icon: 'wallet-outline' };
const card = { label: 'packagedetails2.stripe', icon: 'card-outline' };
const newCard = { label: 'packagedetails2.Add new Debit / Credit Card', icon: 'add-circle-outline' };
const linePay = { label: 'packagedetails2.LINE Pay', icon: 'chatbubble-ellipses-outline' };
const weChat = { ...wallet, label: 'packagedetails2.WeChat Pay' };

const methods = {
  glyPay: { ...newCard, vendor: gly },
  line_pay: { ...linePay, vendor: tapPay, anyValue: true },
  line_credit: { ...card, vendor: tapPay },
  rev_ewallet: { ...wallet, vendor: revenueMonster, anyValue: true },
  rev_fpx: { ...banking, vendor: revenueMonster },
  billplz: { ...banking, vendor: 'Billplz' },
  ecpay_credit: { ...card, vendor: 'ECPay' },
  ecpay_atm: { ...banking, vendor: 'ECPay' },
  mpay: { ...wallet, vendor: 'MPay' },
  kPay_Ali: { ...wallet, label: 'packagedetails2.Ali Pay', vendor: kPay },
  kPay_Wechat: { ...weChat, vendor: kPay },
  kPay_Credit: { ...card, vendor: kPay },
  wechat: { ...weChat, vendor: 'WeChat', anyValue: true },
  krungsri: { label: 'krungsri', icon: 'qr-code-outline', vendor: 'Krungsri' },
  revenuemonster: { ...banking, label: 'Online Banking / E-Wallet', vendor: revenueMonster },
  fomoPay: { ...wallet, vendor: 'FOMO Pay' },
  eNets: { ...card, vendor: 'eNETS' },
  stripe: { ...card, vendor: stripe },
} satisfies Record<string, Omit<PaymentMethod, 'key'>>;

type MethodKey = keyof typeof methods;

/** All that takes payments: what pages offer, the phones' wallets, and the cards that a vendor keeps. */
export type PaymentKey = MethodKey | WalletMethod['key'] | `${Exclude<CardVendor, 'stripe'>}Card`;

/** What a page offers, in its order, the saved cards first. */
interface Offer<Key extends MethodKey = MethodKey> {
  cards: readonly CardVendor[];
  methods: readonly Key[];
  /** Where the page has another word for a method. */
  labels?: Partial<Record<MethodKey, string>>;
}

/** Gems that China sells: nobody can pay them in a way that it has no order for. */
type ChinaOffer = Offer<MethodKey & ChinaOrderKey>;

const afterCards = ['line_pay', 'line_credit', 'rev_ewallet', 'rev_fpx', 'billplz'] as const;
const withWeChat = ['rev_ewallet', 'wechat', 'rev_fpx', 'billplz'] as const;
const ecPay = ['ecpay_credit', 'ecpay_atm'] as const;
const ofKPay = ['kPay_Ali', 'kPay_Wechat', 'kPay_Credit'] as const;
const last = ['krungsri', 'fomoPay', 'eNets', 'stripe'] as const;
const ofSheet = { fomoPay: banking.label, eNets: wallet.label, mpay: banking.label };

const membership: Offer = {
  cards: ['gly', 'stripe'],
  methods: ['mpay', 'glyPay', 'rev_ewallet', 'rev_fpx', 'billplz', 'fomoPay', 'eNets', 'stripe'],
};

const party: Offer = {
  cards: ['gly'],
  methods: ['glyPay', 'revenuemonster', 'fomoPay', 'eNets'],
  labels: { eNets: 'eNETS' },
};

const inChina: ChinaOffer = {
  cards: ['tapPay', 'gly', 'stripe'],
  methods: [
    'krungsri',
    'glyPay',
    'line_pay',
    'line_credit',
    ...withWeChat,
    ...ecPay,
    'mpay',
    'fomoPay',
    'stripe',
  ],
  labels: { glyPay: card.label },
};

const offers: Record<EditionName, Record<Purchase['caller'], Offer>> = {
  international: {
    shop: {
      cards: ['gly', 'kPay', 'tapPay', 'stripe'],
      methods: ['glyPay', ...afterCards, ...ecPay, 'mpay', ...ofKPay, ...last],
    },
    deal: { cards: ['gly', 'stripe'], methods: ['glyPay', ...afterCards, ...ecPay, 'mpay', ...last] },
    sheet: {
      cards: ['stripe', 'gly'],
      methods: ['glyPay', ...afterCards, 'fomoPay', 'eNets', ...ecPay, 'mpay', 'krungsri', 'stripe'],
      labels: ofSheet,
    },
    membership,
    party,
  },
  china: {
    shop: inChina,
    deal: inChina,
    sheet: {
      cards: ['stripe'],
      methods: ['glyPay', ...withWeChat, 'fomoPay', ...ecPay, 'mpay', 'stripe'],
      labels: ofSheet,
    } satisfies ChinaOffer,
    membership,
    party,
  },
};

/** Which entry of a package opens the saved cards of a vendor. */
export function cardKey(vendor: CardVendor, edition: EditionName): string {
  const ofTapPay = edition === 'china' ? 'line_credit' : 'line_credittoken';
  return { gly: 'glyPay', kPay: 'kPay_Token', tapPay: ofTapPay, stripe: 'stripe' }[vendor];
}

export function offerOf(
  edition: EditionName,
  caller: Purchase['caller'],
): { cards: readonly CardVendor[]; methods: PaymentMethod[] } {
  const { cards, methods: keys, labels } = offers[edition][caller];
  const named = keys.map((key) => ({ ...methods[key], key, label: labels?.[key] ?? methods[key].label }));
  return { cards, methods: named };
}

/** A phone's wallet, with the mark that its button shows. */
export interface WalletMethod {
  key: 'applePay' | 'googlePay' | 'line_apple' | 'line_google' | 'global_wallet';
  mark: 'Apple Pay' | 'Google Pay';
  /** The phone itself pays, not a page. */
  onPhone?: boolean;
  /** The app's own settings open it as well. */
  bySettings?: boolean;
}

const applePay: WalletMethod = { key: 'applePay', mark: 'Apple Pay', onPhone: true };
const googlePay: WalletMethod = { key: 'googlePay', mark: 'Google Pay', onPhone: true };
const tapPayApple: WalletMethod = { key: 'line_apple', mark: 'Apple Pay' };
const tapPayGoogle: WalletMethod = { key: 'line_google', mark: 'Google Pay' };
const standard = [googlePay, applePay];
const appleBySettings = [googlePay, { ...applePay, bySettings: true }];

/** In the order of each page. */
const wallets: Record<EditionName, Record<Purchase['caller'], readonly WalletMethod[]>> = {
  international: {
    shop: [tapPayApple, tapPayGoogle, applePay, googlePay],
    deal: [googlePay, tapPayApple, applePay],
    sheet: appleBySettings,
    membership: standard,
    party: [],
  },
  china: {
    shop: [googlePay, tapPayApple, applePay, tapPayGoogle],
    deal: appleBySettings,
    sheet: standard,
    membership: standard,
    party: [],
  },
};

/** Those that this phone can use. The global wallet stands in where the phone's own is not open. */
export function walletsFor(
  { caller, gateways }: Purchase,
  edition: EditionName,
  isApple: boolean,
  openBySettings: boolean,
): WalletMethod[] {
  const mark = isApple ? 'Apple Pay' : 'Google Pay';
  const open = wallets[edition][caller].filter(
    (wallet) =>
      wallet.mark === mark && (isOpen(gateways, wallet.key) || (!!wallet.bySettings && openBySettings)),
  );
  // In China the group needs another of its members: this one alone offers nothing there.
  if (edition === 'china' && open.every(({ key }) => key === 'line_google')) {
    return isOpen(gateways, 'applePay') || isOpen(gateways, 'line_apple') ? open : [];
  }
  const isGlobal =
    edition === 'international' &&
    caller === 'shop' &&
    isOpen(gateways, 'global_wallet', true) &&
    !isOpen(gateways, isApple ? 'applePay' : 'googlePay', true);
  return isGlobal ? [...open, { key: 'global_wallet', mark }] : open;
}
