/*
 * Works out which gem packages a country is offered, from a table of sizes, the country's gem
 * price and its gateways. `packagesOf` is the base: `dealPackages` makes cheaper offers out of its
 * result, and `chinaPackages` runs both through `inChina` and numbers them. Nothing is kept
 * between calls, so a caller may alter the packages it gets.
 */
import type { Picture } from '../../files/pictures.ts';
import { countrySettings, gemPrice } from '../house/settings.ts';

interface Addition {
  type: string;
  /** In hundredths. */
  amount: number;
  kcash: number;
  kgem: number;
  text?: string;
  /** Honor points. */
  additional?: number;
}

/**
 * `kcash` is the sum of `kcash_base` and `kcash_bonus`. A gateway that is not offered has no entry
 * in `available_gateway`.
 */
export interface TopupPackage {
  productId: string;
  type: 's' | 'l';
  /** In hundredths. */
  amount: number;
  /**
   * The price before the reduction; `dealPackages` sets it.
   */
  amount_ori?: number;
  currency: string;
  kcash: number;
  kcash_base: number;
  kcash_bonus: number;
  kcash_percentage: number;
  picture: string;
  category_English: string;
  category_Chinese: string;
  additional_amount?: Addition[];
  vouchers?: object[];
  available_gateway: Record<string, { selected: number; value?: string }>;
}

/** Who takes money where. */
const gatewaysOf: Record<string, string> = {
  malaysia: 'rev_ewallet rev_fpx billplz glyPay stripe googlePay applePay',
  singapore: 'eNets fomoPay stripe glyPay googlePay applePay',
  hongkong: 'mpay kPay_Ali kPay_Wechat kPay_Credit kPay_Token stripe global_wallet',
  thailand: 'krungsri glyPay global_wallet',
  vietnam: 'glyPay stripe googlePay applePay',
  japan: 'ecpay_credit ecpay_atm line_pay line_credit line_credittoken line_google line_apple',
  china: 'wechat glyPay mpay fomoPay stripe googlePay applePay',
  rehearsal: 'glyPay stripe',
};

/** All that the China edition can pay with. One package takes them, to try each. */
const allOfChina = `krungsri glyPay line_pay line_credit rev_ewallet wechat rev_fpx billplz ecpay_credit ecpay_atm mpay
  fomoPay stripe googlePay applePay`;

/** Gems, bonus in percent, category. */
const sizes: [gems: number, bonus: number, category: number][] = [
  [100, 0, 0],
  [300, 5, 0],
  [500, 8, 0],
  [1000, 10, 1],
  [3000, 15, 1],
  [10_000, 25, 1],
];

/**
 * The third number of each entry in `sizes` is an index into this list.
 */
const categories = [
  ['For tonight', '今晚够用'],
  ['For every weekend', '每周都唱'],
];

/** What guests of a country can buy. Each package leaves out another gateway, but the first takes all. */
export function packagesOf(country: string, picture: Picture): TopupPackage[] {
  const { displayCurrency: currency } = countrySettings(country, '');
  const rate = gemPrice(country);
  const keys = gatewaysIn(country);
  // Rounds to whole units of the currency before going to hundredths, then takes off 10 where a
  // gem costs less than one unit. At a rate of 0.2, 300 gems come to 60 units, so 5990; at 1.5,
  // 100 gems come to 15000.
  const price = (gems: number) => Math.round(gems * rate) * 100 - (rate < 1 ? 10 : 0);
  return sizes.map(([gems, bonus, category], place) => {
    // 300 gems with 5 percent bring 15 more, so `kcash` is 315.
    const extra = (gems * bonus) / 100;
    const [category_English, category_Chinese] = categories[category];
    // The package at place 1 drops the first gateway, place 2 the second, and so on, starting over
    // at the end of the list. With the two of 'rehearsal', place 3 drops the first again. A
    // country with a single gateway would leave the later packages with none.
    const open = keys.filter((_, at) => place === 0 || at !== (place - 1) % keys.length);
    return {
      productId: `topup${gems}`,
      type: gems === 300 || gems === 500 ? 's' : 'l',
      amount: price(gems),
      currency,
      kcash: gems + extra,
      kcash_base: gems,
      kcash_bonus: extra,
      kcash_percentage: bonus,
      picture: picture('gems', `${place + 1} ${gems}`),
      category_English,
      category_Chinese,
      ...(gems === 1000 && { additional_amount: additions(price) }),
      ...(gems >= 3000 && { vouchers: rewards(gems, picture) }),
      available_gateway: switchedOn(open),
    };
  });
}

/**
 * A country without a list gets that of 'rehearsal'. The lists are split at single spaces, so a
 * double space or a line break would yield a wrong key.
 */
export const gatewaysIn = (country: string) => (gatewaysOf[country] ?? gatewaysOf['rehearsal']).split(' ');

export const switchedOn = (gateways: string[]): TopupPackage['available_gateway'] =>
  Object.fromEntries(
    gateways.map((key) => [key, key === 'mpay' ? { selected: 1, value: '36' } : { selected: 1 }]),
  );

/**
 * Takes `price` from the caller so that the country's rate applies, and asks 500 hundredths less:
 * at a rate of 0.2, 200 gems cost 3490 instead of 3990.
 */
function additions(price: (gems: number) => number): Addition[] {
  return [200, 500].map((gems) => ({
    type: 'add-on',
    amount: price(gems) - 500,
    kcash: gems,
    kgem: gems,
    additional: gems,
  }));
}

/**
 * Grows with the package: 3000 gems give 3 for 'singing' and 150 for 'kcredit', 10,000 give 10 and
 * 500.
 */
function rewards(gems: number, picture: Picture): object[] {
  const theme = { no: 4, thumbnail: picture('scene', 'harbour'), title: { English: 'Harbour' } };
  return [
    { type: 'singing', amount: gems / 1000 },
    { type: 'express', amount: 2 },
    { type: 'kcredit', amount: gems / 20 },
    { type: 'theme', id: theme },
  ];
}

/** Sold for a few days, through every gateway. */
export function dealPackages(country: string, picture: Picture): TopupPackage[] {
  // The first package is taken apart for its gateways, being the one that has the full list. The
  // next three, of 300, 500 and 1000 gems, become the deals.
  const [{ available_gateway }, ...others] = packagesOf(country, picture);
  // Additions are dropped, so the deal of 1000 gems has none. The fields after the spread replace
  // the regular ones: 5990 becomes 4792, with 5990 kept in `amount_ori`.
  return others.slice(0, 3).map(({ additional_amount: _, ...deal }) => ({
    ...deal,
    available_gateway,
    amount: Math.round(deal.amount * 0.8),
    amount_ori: deal.amount,
    productId: `deal${deal.kcash_base}`,
  }));
}

/** A package in the words of the China backend, which knows it by an id. */
function inChina(goods: TopupPackage, id: number, campaignid?: number) {
  // `kgem` is the total with the bonus in it; the base alone is not passed on.
  const { type, amount, amount_ori, kcash: kgem, kcash_percentage, picture, additional_amount } = goods;
  // The choice of taking no addition, put last where a package has additions.
  const nothing = { type: 'no-on', text: '不用了', amount: 0, kcash: 0, kgem: 0 };
  const colours = { background_color: '#3a1430', kgem_color: '#ffe9f0', amount_color: '#ffc94d' };
  return {
    id,
    type,
    amount,
    kgem,
    gotdiscount: kcash_percentage ? 1 : 0,
    picture,
    decoration: { picture, kgem_percentage: kcash_percentage, ...(campaignid && colours) },
    available_gateway: goods.available_gateway,
    ...(campaignid && { campaignid, amount_ori }),
    ...(additional_amount && { additional_amount: [...additional_amount, nothing] }),
  };
}

/** All that is sold in China, by id. */
export function chinaPackages(picture: Picture) {
  // Regular packages get the ids 1 to 6 and deals 101 to 103, so an id names one package across
  // both lists.
  const regular = packagesOf('china', picture).map((goods, place) => inChina(goods, place + 1));
  // Index 3 is the package of 1000 gems, so it must exist in `sizes`. The deals keep their
  // gateways, since they come from a separate call of `packagesOf`. The split is at any whitespace
  // because the text runs over two lines.
  regular[3].available_gateway = switchedOn(allOfChina.split(/\s+/));
  const promoted = dealPackages('china', picture).map((goods, place) => inChina(goods, 101 + place, 9));
  return { regular, promoted };
}
