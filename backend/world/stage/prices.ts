import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import { type SlotKind, slotKinds } from './slot-kinds.ts';
import { countrySettings, membershipTiers, specialPrices } from '../house/settings.ts';
import { dateOf } from '../days.ts';
import type { World } from '../world.ts';

/** What a place in the queue costs in K GEM. Passes are not looked at. */
export function priceOf(kind: SlotKind, singer: Person, outlet: Outlet, world: World): number {
  const { special, ofTier } = slotKinds[kind];
  if (singer.edition === 'china') return special ? specialPrices[special] : songPrice(outlet).lower;
  const settings = countrySettings(outlet.country, '');
  const tier = membershipTiers[Date.now() < singer.vip_expiry ? singer.vip_key : 'nomembership'];
  if (kind === 'gift') return settings.gslot.price;
  if (ofTier) return tier[ofTier];
  if (special) return specialPrices[special];
  if (singer.svip_level >= settings.freeSing_min_SVIP_lvl) return 0;
  const pair = unlimitedPrice(singer, outlet, world) ?? songPrice(outlet, tier.songDiscount);
  return world.tree.get(`countries/${outlet.country}/outlets/${outlet.id}/happyhour`)
    ? pair.higher
    : pair.lower;
}

/** A partner's stage is cheaper than one of the chain. */
export function songPrice(outlet: Outlet, discount = 0): { higher: number; lower: number } {
  const lower = (outlet.karvio ? 20 : 12) - discount;
  return { higher: lower + 10, lower };
}

/** The memberships of a country, with the prices at its outlets. */
export function membershipTable(outlets: Outlet[]) {
  const tiers = Object.values(membershipTiers).map(({ songDiscount, ...tier }) => {
    const songprice = Object.fromEntries(
      outlets.map((outlet) => [outlet.id, songPrice(outlet, songDiscount)]),
    );
    return [tier.id, { ...tier, authority: { ...tier.authority, songprice } }];
  });
  return Object.fromEntries(tiers);
}

/** Whoever holds the day's unlimited pass sings at its price until the hour when it ends. */
function unlimitedPrice({ uid }: Person, { id }: Outlet, { tree }: World) {
  const offer = tree.get(`unlimitedsinging/branch/${id}`) as {
    status: number;
    time: number;
    price: { higher: number; lower: number };
  } | null;
  const now = new Date();
  const time = now.getHours() * 10_000 + now.getMinutes() * 100 + now.getSeconds();
  const holds =
    offer?.status === 1 && time < offer.time && tree.get(`unlimitedsinging/users/${dateOf(now)}/${uid}`);
  return holds ? offer.price : undefined;
}
