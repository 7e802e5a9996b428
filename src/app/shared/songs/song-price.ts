import { isOn } from '../../core/is-on';
import { CountrySettings, VipMembershipTier } from '../../core/records/settings';
import { SpecialSongPrice } from '../../core/records/outlet';
import { UserInfo } from '../../core/records/user';
import { SlotKind, slotKinds } from '../outlet/slot-kinds';
import { membershipOf } from '../subscriptions/membership';

/** What a song costs in K GEM, in happy hour and otherwise. */
export interface PricePair {
  higher: number;
  lower: number;
}

/** Why the guest pays another price than most, as a translation key and what it names. */
export interface PriceRule {
  text: string;
  values?: { tier?: string; level?: number };
}

export interface Pricing extends PricePair {
  rule?: PriceRule;
}

/** An outlet's offer to sing at a price of its own all day long; `time` ends it, as HHmmss. */
export interface UnlimitedOffer {
  status?: unknown;
  time: number;
  price: PricePair;
}

interface Situation {
  kind: SlotKind;
  outlet: string;
  user: UserInfo;
  tiers: VipMembershipTier[];
  settings: CountrySettings;
  expressPasses: number;
  /** The price of the guest's unlimited pass, null without one; undefined until that is known. */
  unlimited?: PricePair | null;
}

/** The first rule that fits sets the price; undefined while what it needs is not known. */
export function songPricing(situation: Situation, now: number): Pricing | undefined {
  const { kind, outlet, user, tiers, settings, expressPasses, unlimited } = situation;
  const { tier, isMember } = membershipOf(user, tiers, now);
  if (!tier) return undefined;
  const { price: asked, pass } = slotKinds[kind].international ?? {};
  if (asked === 'gslot') return flat(settings.gslot?.price);
  if (pass === 'express' && expressPasses > 0) return flat(0);
  if (!asked) return undefined;
  if (asked !== 'song' && asked !== 'free') return flat(tier[asked]);
  if (singsFree(user, settings)) {
    return flat(0, { text: 'song-queue.SVIP {{level}} benefit', values: { level: user.svip_level } });
  }
  if (asked === 'free') return flat(0);
  if (unlimited === undefined) return undefined;
  if (unlimited) return { ...unlimited, rule: { text: 'song-queue.Unlimited Singing Pass' } };
  const price = tier.authority?.songprice?.[outlet];
  if (!price || !isMember) return price;
  return { ...price, rule: { text: 'song-queue.{{tier}} price', values: { tier: tier.id.toUpperCase() } } };
}

function singsFree({ svip_level = 0 }: UserInfo, settings: CountrySettings): boolean {
  return !!settings.freeSing_SVIP && svip_level >= (settings.freeSing_min_SVIP_lvl ?? Infinity);
}

/** The price of the day's unlimited pass, for whoever holds it and until the offer ends. */
export function unlimitedPrice(
  offer: UnlimitedOffer | null,
  holdsPass: boolean,
  now: Date,
): PricePair | null {
  const time = now.getHours() * 10_000 + now.getMinutes() * 100 + now.getSeconds();
  const isOpen = !!offer && isOn(offer.status) && time < offer.time;
  return isOpen && holdsPass ? offer.price : null;
}

/** The China edition sets prices by slot; undefined while the outlet has not told them. */
export function chinaPricing(
  kind: SlotKind,
  song: PricePair | undefined,
  special: SpecialSongPrice | undefined,
  expressPasses: number,
): Pricing | undefined {
  const { price, pass } = slotKinds[kind].china ?? {};
  if (price === 'song') return song;
  if (price === 'free') return flat(0);
  if (!price || !special) return undefined;
  return flat(pass === 'express' && expressPasses > 0 ? 0 : special[price]);
}

function flat(price: number | undefined, rule?: PriceRule): Pricing | undefined {
  return price === undefined ? undefined : { higher: price, lower: price, rule };
}
