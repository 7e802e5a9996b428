/*
 * Pins down which rule sets the price of a song when several apply, for the international and the
 * China pricing. Each row changes a few fields of one base situation and names the expected higher
 * and lower price, and where it matters the text of the rule. The clock is passed in, so the
 * limits of time can be tested to the millisecond or second.
 */
import { VipMembershipTier } from '../../core/records/settings';
import { SlotKind } from '../outlet/slot-kinds';
import { chinaPricing, songPricing, unlimitedPrice } from './song-price';

const now = new Date(2027, 0, 1, 21, 30).getTime();
/**
 * Only the fields that pricing needs, hence the cast. The tier "nomembership" is what a guest
 * without a valid membership pays by.
 */
const tiers = [
  {
    id: 'nomembership',
    changesong: 88,
    challenge: 188,
    authority: { songprice: { river: { higher: 150, lower: 100 } } },
  },
  {
    id: 'gold',
    changesong: 48,
    challenge: 128,
    authority: { songprice: { river: { higher: 90, lower: 60 } } },
  },
] as unknown as VipMembershipTier[];
/**
 * Singing is free from SVIP level 4 on, so the rows try 3 and 4.
 */
const settings = { gslot: { price: 70 }, freeSing_SVIP: 1, freeSing_min_SVIP_lvl: 4 } as const;
/**
 * Valid for one more millisecond; a row below sets the expiry to now itself, which already counts
 * as ended.
 */
const gold = { vip_key: 'gold', vip_expiry: now + 1 };
const unlimited = { higher: 9, lower: 5 };

/**
 * A plain song by a guest without membership, which costs 150 or 100. Null for unlimited means
 * that there is no such price, whereas undefined means that it is not known yet.
 */
const situation: Parameters<typeof songPricing>[0] = {
  kind: 'song',
  outlet: 'river',
  user: {},
  tiers,
  settings,
  expressPasses: 0,
  unlimited: null,
};

describe('the price of a song', () => {
  // The rows also fix the order of the rules. A gift slot costs 70 even at level 4, and a
  // challenge costs the gold member 128 even at level 9. A transfer is free either way, so only
  // the rule's text shows that the SVIP level is looked at before it.
  it.each<[string, Partial<typeof situation>, number, number, string | undefined]>([
    ['a guest without membership', {}, 150, 100, undefined],
    ['a member', { user: gold }, 90, 60, 'song-queue.{{tier}} price'],
    ['a membership that ends now', { user: { ...gold, vip_expiry: now } }, 150, 100, undefined],
    ['a membership the outlet does not know', { user: { ...gold, vip_key: 'jade' } }, 150, 100, undefined],
    ['the day’s unlimited pass', { user: gold, unlimited }, 9, 5, 'song-queue.Unlimited Singing Pass'],
    ['a slot that is replaced', { kind: 'transfer', unlimited }, 0, 0, undefined],
    [
      'a high SVIP level, before all that',
      { kind: 'transfer', user: { svip_level: 4 } },
      0,
      0,
      'song-queue.SVIP {{level}} benefit',
    ],
    ['a lower SVIP level', { user: { svip_level: 3 } }, 150, 100, undefined],
    ['a challenge', { kind: 'challenge', user: { ...gold, svip_level: 9 } }, 128, 128, undefined],
    ['an express slot for gems', { kind: 'express' }, 88, 88, undefined],
    ['an express slot for a pass', { kind: 'express', expressPasses: 1 }, 0, 0, undefined],
    ['a gift slot, before everything', { kind: 'gift', user: { svip_level: 4 } }, 70, 70, undefined],
  ])('%s', (_, change, higher, lower, rule) => {
    const pricing = songPricing({ ...situation, ...change }, now);
    expect([pricing?.higher, pricing?.lower, pricing?.rule?.text]).toEqual([higher, lower, rule]);
  });

  it('is unknown until memberships and passes are there, and at an outlet without prices', () => {
    expect(songPricing({ ...situation, tiers: [] }, now)).toBeUndefined();
    expect(songPricing({ ...situation, outlet: 'elsewhere' }, now)).toBeUndefined();
    // Undefined, unlike the null of the base situation, leaves the whole price open, so that no
    // wrong one is shown for a moment.
    expect(songPricing({ ...situation, unlimited: undefined }, now)).toBeUndefined();
  });

  it('is that of the unlimited pass only for its holder, and only until the offer ends', () => {
    // The time reads as hours, minutes and seconds in one number: 213000 is 21:30:00. One second
    // earlier the offer holds; at that moment it is over.
    const offer = { status: 1, time: 213000, price: unlimited };
    const before = new Date(2027, 0, 1, 21, 29, 59);
    const after = new Date(2027, 0, 1, 21, 30);
    // The very object of the offer is expected, not a copy.
    expect(unlimitedPrice(offer, true, before)).toBe(unlimited);
    expect(unlimitedPrice(offer, true, after)).toBeNull();
    expect(unlimitedPrice(offer, false, before)).toBeNull();
    expect(unlimitedPrice({ ...offer, status: 0 }, true, before)).toBeNull();
  });

  // Each price differs from the 30 and 20 of the song, so a result shows which one was taken.
  const special = { express_pass: 88, challenge: 188, gslot: 100 };
  it.each<[SlotKind, number, number | undefined]>([
    ['song', 0, 20],
    ['express', 0, 88],
    ['express', 2, 0],
    ['challenge', 2, 188],
    ['gift', 0, 100],
    ['transfer', 0, 0],
    ['rap', 0, undefined],
  ])('in the China edition, %s with %i express passes', (kind, passes, lower) => {
    // A plain song takes the lower price of 20, two express passes bring the express slot to 0 but
    // leave the challenge at 188, and a rap has no pricing at all.
    expect(chinaPricing(kind, { higher: 30, lower: 20 }, special, passes)?.lower).toBe(lower);
  });
});
