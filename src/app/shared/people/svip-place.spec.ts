/*
 * Checks whether a number of gems keeps an SVIP's level or brings the next one, at a fixed time so
 * that expiry can be compared exactly. The table changes one field of the same user at a time; the
 * last test covers China's records and the bar.
 */
import { chinaSvipPlace, svipPlace } from './svip-place';

const now = 1_800_000_000_000;
const day = 86_400_000;

describe('what a package does for an SVIP', () => {
  // The rows turn on these sums: 1200 + 1300 is just the 2500 that keep the level, 1200 + 1000
  // falls short, and 1200 + 8800 is just the 10,000 of the next. An expiry equal to now is still
  // in time.
  const user = {
    svip_level: 2,
    svip_total_kgem: 1200,
    svip_expiry: now,
    svip_maintain_kgem: 2500,
    svip_current_level_kgem: 5000,
    svip_next_level_kgem: 10_000,
  };

  it.each([
    ['too little', {}, 1000, false, false],
    ['keeps the level', {}, 1300, true, false],
    ['brings the next one', {}, 8800, false, true],
    ['there is none above', { svip_max_level: true }, 8800, false, false],
    ['nobody knows what the next one takes', { svip_next_level_kgem: undefined }, 8800, false, false],
    ['the time to keep it is over', { svip_expiry: now - 30 * day }, 1300, false, false],
    ['no SVIP', { svip_level: 0 }, 8800, false, false],
  ])('%s', (_, change, gems, keeps, reaches) => {
    const place = svipPlace({ ...user, ...change }, now);
    expect([place.keepsWith(gems), place.reachesNextWith(gems)]).toEqual([keeps, reaches]);
  });

  it('counts from zero in China, and from the level’s start on the bar', () => {
    const level = (number: number, kgem_from: number) => ({
      level: number,
      kgem_from,
      maintain: kgem_from / 2,
      svip_badge: '',
    });
    const levels = [level(0, 0), level(1, 1000), level(2, 5000)];
    const svip_expiry = new Date(now).toISOString();
    const svip = { svip_level: 1, svip_total_kgem: 1400, svip_expiry, maintain: 1500 };
    const place = chinaSvipPlace({ svip }, levels, now);
    // The bar starts at level 1's 1000: 1400 - 1000 = 400 gathered, of 5000 - 1000 = 4000.
    expect(place).toMatchObject({ gathered: 400, goal: 4000, isTop: false, expiry: now });
    // Keeping counts the whole total instead: 1400 + 100 reaches the 1500 of `maintain`, 99 does
    // not.
    expect([place.keepsWith(99), place.keepsWith(100)]).toEqual([false, true]);
    const top = chinaSvipPlace({ svip: { ...svip, svip_level: 2, svip_total_kgem: 5600 } }, levels, now);
    // With no level above, the goal is what level 2 takes to keep, 5000 / 2 = 2500, and 5600 -
    // 5000 = 600 are gathered.
    expect(top).toMatchObject({ gathered: 600, goal: 2500, isTop: true });
  });
});
