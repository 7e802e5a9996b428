import { EditionName } from '../../core/edition';
import { Purchase, isOpen } from './purchase';
import { CardVendor } from './saved-cards';

/** A way to pay, as a page offers it. */
export interface PaymentMethod {
  /** Under which a package opens it. */
  key: string;
  label: string;
  icon: string;
  /** Open at any value that is not empty. */
  anyValue?: boolean;
}

const banking = 'packagedetails2.Online Banking';
const wallet = 'packagedetails2.E-Wallet';
const card = 'packagedetails2.stripe';

const methods = {
  glyPay: { label: 'packagedetails2.Add new Debit / Credit Card', icon: 'add-circle-outline' },
  line_pay: { label: 'packagedetails2.LINE Pay', icon: 'chatbubble-ellipses-outline', anyValue: true },
  line_credit: { label: card, icon: 'card-outline' },
  rev_ewallet: { label: wallet, icon: 'wallet-outline', anyValue: true },
  rev_fpx: { label: banking, icon: 'business-outline' },
  billplz: { label: banking, icon: 'business-outline' },
  ecpay_credit: { label: card, icon: 'card-outline' },
  ecpay_atm: { label: banking, icon: 'business-outline' },
  mpay: { label: wallet, icon: 'wallet-outline' },
  kPay_Ali: { label: 'packagedetails2.Ali Pay', icon: 'wallet-outline' },
  kPay_Wechat: { label: 'packagedetails2.WeChat Pay', icon: 'wallet-outline' },
  kPay_Credit: { label: card, icon: 'card-outline' },
  wechat: { label: 'packagedetails2.WeChat Pay', icon: 'wallet-outline', anyValue: true },
  krungsri: { label: 'krungsri', icon: 'qr-code-outline' },
  revenuemonster: { label: 'Online Banking / E-Wallet', icon: 'business-outline' },
  fomoPay: { label: wallet, icon: 'wallet-outline' },
  eNets: { label: card, icon: 'card-outline' },
  stripe: { label: card, icon: 'card-outline' },
} satisfies Record<string, Omit<PaymentMethod, 'key'>>;

type MethodKey = keyof typeof methods;

/** What a page offers, in its order, the saved cards first. */
interface Offer {
  cards: readonly CardVendor[];
  methods: readonly MethodKey[];
  /** Where the page has another word for a method. */
  labels?: Partial<Record<MethodKey, string>>;
}

const afterCards = ['line_pay', 'line_credit', 'rev_ewallet', 'rev_fpx', 'billplz'] as const;
const ecPay = ['ecpay_credit', 'ecpay_atm'] as const;
const ofSheet = { fomoPay: banking, eNets: wallet, mpay: banking };

const membership: Offer = {
  cards: ['gly', 'stripe'],
  methods: ['mpay', 'glyPay', 'rev_ewallet', 'rev_fpx', 'billplz', 'fomoPay', 'eNets', 'stripe'],
};

const party: Offer = {
  cards: ['gly'],
  methods: ['glyPay', 'revenuemonster', 'fomoPay', 'eNets'],
  labels: { eNets: 'eNETS' },
};

const inChina: Offer = {
  cards: ['tapPay', 'gly', 'stripe'],
  methods: [
    ...(['krungsri', 'glyPay', 'line_pay', 'line_credit', 'rev_ewallet', 'wechat', 'rev_fpx'] as const),
    ...(['billplz', ...ecPay, 'mpay', 'fomoPay', 'stripe'] as const),
  ],
  labels: { glyPay: card },
};

const offers: Record<EditionName, Record<Purchase['caller'], Offer>> = {
  international: {
    shop: {
      cards: ['gly', 'kPay', 'tapPay', 'stripe'],
      methods: [
        ...(['glyPay', ...afterCards, ...ecPay, 'mpay', 'kPay_Ali', 'kPay_Wechat', 'kPay_Credit'] as const),
        ...(['krungsri', 'fomoPay', 'eNets', 'stripe'] as const),
      ],
    },
    deal: {
      cards: ['gly', 'stripe'],
      methods: ['glyPay', ...afterCards, ...ecPay, 'mpay', 'krungsri', 'fomoPay', 'eNets', 'stripe'],
    },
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
      methods: [
        ...(['glyPay', 'rev_ewallet', 'wechat', 'rev_fpx', 'billplz', 'fomoPay', ...ecPay] as const),
        ...(['mpay', 'stripe'] as const),
      ],
      labels: ofSheet,
    },
    membership,
    party,
  },
};

/** Which entry of a package opens the saved cards of a vendor. */
export function cardKey(vendor: CardVendor, edition: EditionName): string {
  const tapPay = edition === 'china' ? 'line_credit' : 'line_credittoken';
  return { gly: 'glyPay', kPay: 'kPay_Token', tapPay, stripe: 'stripe' }[vendor];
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
  key: string;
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
const standard = [googlePay, { ...applePay, bySettings: true }];

/** In the order of each page. */
const wallets: Record<EditionName, Record<Purchase['caller'], readonly WalletMethod[]>> = {
  international: {
    shop: [tapPayApple, tapPayGoogle, applePay, googlePay],
    deal: [googlePay, tapPayApple, applePay],
    sheet: standard,
    membership: standard,
    party: [],
  },
  china: {
    shop: [googlePay, tapPayApple, applePay, tapPayGoogle],
    deal: standard,
    sheet: [googlePay, applePay],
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
