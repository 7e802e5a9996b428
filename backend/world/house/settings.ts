/*
 * Holds the app's switches, prices and membership tiers, and puts together what applies in one
 * country. Countries are looked up by their key in small letters, and one that is not in `money`
 * gets Malaysia's currency and gem price. `countrySettings` takes label and currency from that
 * table directly and the price through `gemPrice`, so both fall back in the same way.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Words } from '../words.ts';

/** What holds for the whole app. */
export const appSettings = {
  countryPriority: ['MY', 'SG', 'HK', 'TH', 'VN', 'JP', 'CN'],
  whatsappOtp: 1,
  applePay: 1,
  applePay2: 1,
  enableReferral: 1,
  showRegion: 1,
  topicGenerator: 1,
  feedback_link: 'https://feedback.karvio.example/',
};

/** The switches that are on everywhere. */
const switches = `
  showP2PGift showBeer showCustomText show_mega_text showSongPreview showInstantTopUp showHonorPoint
  showGuild allowChangeTable allowTransfer showBadge showPriceEstimate refundSong showMembership
  showGuestVerify show_new_subscription showQRredeem prestoMarket showSVIP showSvip showClan
  showSubscription showQIdol qidol showSongTab showQRScan showGiftthumbnail showAds showS2E
  showMarketplace showPersonalizedGift requestSong showRolex showKRPL showParty
  showRandomTheme extraKP readS2Etnc show_karvio_angel showEInvoice E-Invoice showSocialMedia
  showKPmarket showHPmarket showChat sing_2_earn sing_2_earn_marks expressSlot_SVIP freeSing_SVIP
  checkinTimer`
  .trim()
  .split(/\s+/);

/** Label, code and price of a gem in the country's money. */
const money: Record<string, [label: string, currency: string, rate: number]> = {
  malaysia: ['RM', 'myr', 0.1],
  singapore: ['S$', 'sgd', 0.03],
  hongkong: ['HK$', 'hkd', 0.2],
  thailand: ['฿', 'thb', 0.8],
  vietnam: ['₫', 'vnd', 600],
  japan: ['¥', 'jpy', 3],
  // Its gateways charge in Hong Kong.
  china: ['HK$', 'hkd', 0.16],
};

/** So many K POINT are worth one of the country's money. */
const pointsForMoney = 100;

/** In the country's money. */
export const gemPrice = (country: string) => (money[country] ?? money['malaysia'])[2];

/**
 * In Malaysia `rate` is the price of a gem, 0.1, so 100 gems are RM 10; in Vietnam it is 600,
 * which makes 60,000 ₫. For China the same field holds 1 / 100 = 0.01, the worth of a K POINT, and
 * its gem price of 0.16 has to come from `gemPrice`. The switches are spread first, so a field
 * written out below them wins over a switch of the same name. `sst` has a fallback of its own, 0,
 * for countries without an entry.
 */
export function countrySettings(country: string, countryCode: string) {
  const [displayCurrency, currency] = money[country] ?? money['malaysia'];
  return {
    ...Object.fromEntries(switches.map((name) => [name, 1])),
    show_header_content: country === 'singapore' ? 1 : 0,
    currency: { kgem: 'K GEM', kpoint: 'K POINT', hpoint: 'HONOR POINT' },
    displayCurrency,
    // China's tells what a K POINT is worth.
    rate: country === 'china' ? 1 / pointsForMoney : gemPrice(country),
    stripe_payment: { currency, country_code: countryCode },
    sst: { malaysia: 6, vietnam: 8 }[country] ?? 0,
    sing_2_earn_rate: pointsForMoney,
    gslot: { status: 1, price: 100, limit: 10_000 },
    freeSing_min_SVIP_lvl: 4,
    extraKP_percentage: 20,
    withdrawtnc: {
      English: '<p>Points are paid out once a month.</p>',
      Chinese: '<p>积分每月结算一次。</p>',
    },
    transfertnc: { English: '<p>A transfer cannot be taken back.</p>', Chinese: '<p>转赠后无法撤回。</p>' },
  };
}

export function friendshipTiers(picture: Picture, words: Words) {
  const tiers = [
    ['Bronze', '青铜'],
    ['Silver', '白银'],
    ['Gold', '黄金'],
    ['Diamond', '钻石'],
  ];
  // Pictures are asked for by the English name in either language, so translating a tier does not
  // change its chest. The open chest is the same name with ' open' behind it.
  return tiers.map(([name, chinese]) => ({
    name: words(name, chinese),
    chest: picture('chest', name),
    chest_open: picture('chest', `${name} open`),
    description: words(
      `Opens when your gifts to one singer reach ${name.toLowerCase()}.`,
      `你送给同一位歌手的礼物达到${chinese}级时开启。`,
    ),
  }));
}

/** Prices of the special slots, where no membership sets them. */
export const specialPrices = { express_pass: 88, challenge: 188, gslot: 100, change_song: 30, djsong: 120 };

/**
 * Taken from the keys of the table, so a new tier joins the type by itself.
 */
export type MembershipTier = keyof typeof membershipTiers;

/**
 * Each key is repeated as `id`, and the two have to stay equal. What a tier lacks is left out
 * instead of being set to 0: `specialhp` exists for `vip2` alone, and the guest's `authority` is
 * empty. Code that reads these fields must therefore expect undefined. `changesong` and
 * `challenge` fall from tier to tier, 88, 68, 48 and 188, 158, 128.
 */
export const membershipTiers = {
  nomembership: {
    id: 'nomembership',
    name: 'Guest',
    changesong: 88,
    challenge: 188,
    songDiscount: 0,
    cansubscribe: 0,
    authority: {},
  },
  vip1: {
    id: 'vip1',
    name: 'Silver',
    changesong: 68,
    challenge: 158,
    songDiscount: 4,
    cansubscribe: 1,
    subscribe_discount: 10,
    specialkp: 1,
    authority: { skip: 0, rpmultipfier: 1.2, honormultipfier: 1 },
  },
  vip2: {
    id: 'vip2',
    name: 'Gold',
    changesong: 48,
    challenge: 128,
    songDiscount: 8,
    cansubscribe: 1,
    subscribe_discount: 15,
    specialkp: 1,
    specialhp: 1,
    specialsonglimit: 1,
    authority: { skip: 1, rpmultipfier: 1.5, honormultipfier: 1.2 },
  },
};
