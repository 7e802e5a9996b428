import { WritableSignal } from '@angular/core';
import { Switch, TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { moneyText } from '../../core/texts/figures';
import { Gateways, Purchase, Receipt, withTax } from './purchase';
import { PackageVoucher, RewardTile, rewardTiles } from './rewards';

/** More gems for more money, chosen with a package. "no-on" is the wish for none. */
interface Addition {
  type?: string;
  text?: string;
  /** In hundredths of the currency. */
  amount?: number;
  kcash?: number;
  /** China: what it adds, beside the figure in its words, and the honor points. */
  kgem?: number;
  additional?: number;
}

/** A package of the international edition, as the realtime database and the deals have it. */
export interface TopupPackage {
  productId?: string;
  /** "l" for one that the other pages recommend, too. */
  type?: string;
  /** In hundredths of the currency. */
  amount?: number;
  /** Before the deal. */
  amount_ori?: number;
  currency?: string;
  kcash?: number;
  kcash_base?: number;
  kcash_bonus?: number;
  /** The bonus, in percent. */
  kcash_percentage?: number;
  picture?: string;
  label_name?: string;
  category_English?: string;
  category_Chinese?: string;
  additional_amount?: (Addition | null)[];
  vouchers?: PackageVoucher[];
  title_badge?: string;
  title_picture?: object;
  title_type?: string;
  available_gateway?: Gateways;
  [banner: `banner_${string}`]: string | undefined;
}

/** The same in the China edition, whose backend goes by the id. */
export interface ChinaTopupPackage {
  id: number | string;
  productId?: string;
  type?: string;
  campaignid?: number | string | null;
  kgem?: number;
  kgem_bonus?: number;
  amount?: number;
  amount_ori?: number;
  /** Of a campaign's package: its bonus is there to be had. */
  gotdiscount?: Switch;
  currency?: string;
  picture?: string;
  decoration?: {
    picture?: string;
    currency?: string;
    kgem_percentage?: number;
    background_color?: string;
    kgem_color?: string;
    amount_color?: string;
    label_photo?: string;
    label_name?: string;
    banner?: TextByLanguage;
  };
  additional_amount?: (Addition | null)[];
  available_gateway?: Gateways;
}

/** What a guest buys, whichever backend sells it. */
export interface Goods {
  gems: number;
  /** In hundredths of the currency. */
  amount: number;
  amountBefore?: number;
  currency: string;
  /** In percent. */
  bonus: number;
  picture?: string;
  /** Names its look. */
  productId?: string;
  large: boolean;
  label?: string;
  /** A further picture on the tile. */
  sticker?: string;
  banner?: TextByLanguage;
  colours?: { ground?: string; gems?: string; money?: string };
  /** The backends go by the place: one that is gone leaves a gap. */
  additions: (Addition | null | undefined)[];
  rewards: RewardTile[];
  gateways: Gateways;
  campaign: number | string | null;
  /** One of the two: what the invoice says, or what the China backend calls it. */
  pack?: TopupPackage;
  id?: number | string;
}

export function goodsOf(pack: TopupPackage, campaign: Goods['campaign'] = null): Goods {
  // Of a list that has lost most of its entries, the database gives those that are left by their place.
  const additions: Goods['additions'] = Object.assign([], pack.additional_amount);
  return {
    gems: pack.kcash ?? 0,
    amount: pack.amount ?? 0,
    amountBefore: pack.amount_ori,
    currency: pack.currency ?? '$',
    bonus: pack.kcash_percentage ?? 0,
    picture: pack.picture,
    productId: pack.productId,
    large: pack.type === 'l',
    label: pack.label_name,
    banner: bannersOf(pack),
    additions: additions.length ? [...additions, { type: 'no-on', text: 'new_package.No' }] : [],
    rewards: rewardTiles(pack.vouchers),
    gateways: pack.available_gateway ?? {},
    campaign,
    pack,
  };
}

function bannersOf(pack: TopupPackage): TextByLanguage {
  const banners = Object.entries(pack).filter(([name]) => name.startsWith('banner_'));
  return Object.fromEntries(banners.map(([name, picture]) => [name.slice(7), String(picture)]));
}

export function chinaGoodsOf(pack: ChinaTopupPackage, currency?: string): Goods {
  const { decoration = {} } = pack;
  return {
    gems: pack.kgem ?? 0,
    amount: pack.amount ?? 0,
    amountBefore: pack.amount_ori,
    currency: currency || pack.currency || decoration.currency || '$',
    bonus: decoration.kgem_percentage ?? 0,
    picture: decoration.picture ?? pack.picture,
    productId: pack.productId,
    large: pack.type === 'l',
    label: decoration.label_name,
    sticker: decoration.label_photo,
    banner: decoration.banner,
    colours: {
      ground: decoration.background_color,
      gems: decoration.kgem_color,
      money: decoration.amount_color,
    },
    additions: pack.additional_amount ?? [],
    rewards: [],
    gateways: pack.available_gateway ?? {},
    campaign: pack.campaignid ?? null,
    id: pack.id,
  };
}

/** By its place; a no stays a no with other goods. */
export type ChosenAddition = number | 'none';

const isNone = (addition: Goods['additions'][number]) => addition?.type === 'no-on';

export function choiceOf({ additions }: Goods, place: number): ChosenAddition {
  return isNone(additions[place]) ? 'none' : place;
}

export function placeInList({ additions }: Goods, chosen: ChosenAddition): number {
  return chosen === 'none' ? additions.findIndex(isNone) : chosen;
}

/** How the guest wants the goods. */
export interface Wish {
  caller: Exclude<Purchase['caller'], 'membership'>;
  /** The place of the chosen addition. */
  addition?: number;
  /** The country's tax, in percent. */
  tax?: number;
  referral?: WritableSignal<string>;
  receipt?: WritableSignal<Receipt>;
}

/** How many gems the guest gets. */
export function gemsWith({ additions, gems, id }: Goods, place: number): number {
  const { kcash = 0, kgem = 0 } = additions[place] ?? {};
  return gems + (id === undefined ? kcash : kgem);
}

export function purchaseOf(goods: Goods, { caller, addition = -1, tax, referral, receipt }: Wish): Purchase {
  const chosen = goods.additions[addition];
  const amount = withTax(goods.amount + (chosen?.amount ?? 0), tax);
  return {
    caller,
    type: 'topup',
    amount,
    referral,
    receipt,
    price: moneyText(amount / 100, goods.currency),
    gateways: goods.gateways,
    campaign: caller === 'sheet' && goods.pack ? undefined : goods.campaign,
    fields: goods.pack ? fieldsOf(goods.pack, gemsWith(goods, addition), caller) : {},
    packageId: goods.id,
    additional: chosen && !isNone(chosen) ? addition : undefined,
  };
}

/** Titles and vouchers come with what is bought in the shop alone. */
function fieldsOf(pack: TopupPackage, gems: number, caller: Wish['caller']): Purchase['fields'] {
  const { kcash_base, kcash_bonus, picture: kcash_picture } = pack;
  const base = { kcash_base, kcash_bonus, kcash_picture };
  if (caller !== 'shop') return { kcredit: gems, ...base };
  const vouchers = soundRecords<PackageVoucher>(pack.vouchers, 'type');
  const given = vouchers.filter(({ type }) => type === 'kcredit');
  return {
    kcredit: given.reduce((sum, { amount = 0 }) => sum + amount, gems),
    ...base,
    title_badge: pack.title_badge ?? '',
    title_picture: pack.title_picture ?? {},
    title_type: pack.title_type,
    vouchers,
  };
}
