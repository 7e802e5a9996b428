/*
 * Checks the pure level functions against two small tables, sorted by threshold as those functions
 * expect. The thresholds lie unevenly apart, so a gap taken from the wrong neighbour gives another
 * number. The forms for pages and for the socket run on the same tables, which shows where their
 * results part.
 */
import { SvipLevel, UserLevelEntry } from '../records/user';
import {
  deriveSocketSvipFields,
  deriveSocketUserLevelFields,
  deriveSvipFields,
  deriveUserLevelFields,
  markAchieved,
} from './levels';

const table = [
  { level: 0, kgem_from: 0, maintain: 0, svip_badge: 'none' },
  { level: 1, kgem_from: 1_000, maintain: 300, svip_badge: 'silver' },
  { level: 2, kgem_from: 5_000, maintain: 900, svip_badge: 'gold' },
] satisfies SvipLevel[];

/**
 * The functions take 100 off each bonus, so 110 shows as 10 and 100 as nothing extra.
 */
const library = [
  { tier: 0, name: 'Newcomer', badge: 'n', bonus: 100, kpoint_from: 0 },
  { tier: 1, name: 'Singer', badge: 's', bonus: 110, kpoint_from: 1_000 },
  { tier: 2, name: 'Star', badge: 'st', bonus: 130, kpoint_from: 3_000 },
] satisfies UserLevelEntry[];

it('the SVIP fields count to the next level, and from the top to half of its own threshold', () => {
  expect(deriveSvipFields(1, table)).toEqual({
    svip_badge: 'silver',
    svip_benefits: table[1],
    svip_max_level: false,
    svip_next_level_kgem: 4_000,
    svip_current_level_kgem: 1_000,
    svip_maintain_kgem: 300,
  });
  // No gap is left to count at the top, so 5,000 / 2 = 2,500 takes its place.
  expect(deriveSvipFields(2, table)).toMatchObject({
    svip_max_level: true,
    svip_next_level_kgem: 2_500,
    svip_maintain_kgem: 900,
  });
  // No entry has level 9: findIndex gives -1, and nothing stands at that index.
  expect(deriveSvipFields(9, table)).toBeUndefined();
});

it('a record of the socket keeps a level for half the way, and what it brought itself', () => {
  // Half the gap of 4,000 makes 2,000; the 300 that the table itself asks for does not count here.
  expect(deriveSocketSvipFields({ svip_level: 1 }, table)).toMatchObject({
    svip_maintain_kgem: 2_000,
    svip_current_level_kgem: 1_000,
  });
  // The 2,500 of the top level is half of its threshold already and is not halved again.
  expect(deriveSocketSvipFields({ svip_level: 2, svip_current_level_kgem: 7 }, table)).toMatchObject({
    svip_maintain_kgem: 2_500,
    svip_current_level_kgem: 7,
  });
  expect(deriveSocketUserLevelFields({ user_level: 1 }, library)?.user_level_name).toBe('Singer');
  const named = { user_level: 1, user_level_name: 'Diva' };
  expect(deriveSocketUserLevelFields(named, library)?.user_level_name).toBe('Diva');
});

it('the user level shows the next one, and at the top itself', () => {
  // Keeping the level takes 0.7 of the gap: 0.7 * (3,000 - 1,000) = 1,400.
  expect(deriveUserLevelFields(1, library)).toEqual({
    user_level_name: 'Singer',
    user_level_badge: 's',
    user_level_bonus: 10,
    user_level_max_level: false,
    user_level_next_level_bonus: 30,
    user_level_next_level_badge: 'st',
    user_level_next_level_kpoint: 2_000,
    user_level_maintain_kpoint: 1_400,
  });
  // Without a next level both kpoint numbers are 3,000 / 2.
  expect(deriveUserLevelFields(2, library)).toMatchObject({
    user_level_max_level: true,
    user_level_next_level_bonus: 30,
    user_level_next_level_badge: 'st',
    user_level_next_level_kpoint: 1_500,
    user_level_maintain_kpoint: 1_500,
  });
});

it('marks every level up to the user’s as achieved', () => {
  expect(markAchieved(table, 1).map(({ achieved }) => achieved)).toEqual([true, true, false]);
});
