/*
 * Checks how the records of both editions become a SingerLevel, once between two levels and then
 * at the top, where the measure is what keeps the level. China's cases share one small table.
 */
import { UserLevelEntry } from '../../core/records/user';
import { chinaLevel, internationalLevel } from './singer-level';

/**
 * Tiers 0, 1 and 2 begin at 0, 500 and 2000 points. Their bonuses of 100, 105 and 110 come out as
 * 0, 5 and 10, since chinaLevel() takes off 100.
 */
const table = [0, 500, 2000].map((kpoint_from, tier): UserLevelEntry => {
  return { tier, name: '', badge: '', bonus: 100 + 5 * tier, kpoint_from, maintain: 1000 };
});

it('counts the points of a China singer within the level, and keeps it a month longer', () => {
  const expiry = new Date(2027, 0, 31, 10).getTime();
  const level = chinaLevel({ user_level: 1, userlevel_total_kpoint: 800, userlevel_expiry: expiry }, table);
  // 800 points less the 500 where tier 1 begins are 300, and from 500 to 2000 the span is 1500.
  expect(level).toMatchObject({ points: 300, span: 1500, bonus: 5, next: { number: 2, bonus: 10 } });
  // Thirty days after 31 January run through the 28 days of February 2027 and end on 2 March, at
  // the same hour.
  expect(level.keep?.until).toEqual(new Date(2027, 2, 2, 10));
});

it('measures the top level by what keeps it', () => {
  const top = chinaLevel({ user_level: 2, userlevel_total_kpoint: 2600 }, table);
  // 2600 less 2000 leaves 600, and without a next tier the span is the 1000 that maintain asks
  // for.
  expect(top).toMatchObject({ points: 600, span: 1000, isTop: true, keep: undefined, next: undefined });
  const levels = { user_level_next_level_kpoint: 1000, user_level_maintain_kpoint: 1000 };
  const there = internationalLevel({ user_level: 6, user_level_max_level: true, ...levels });
  // Unlike China's, the international top level has a keep, which lies at the very end: 1000 of
  // 1000 is 1.
  expect(there).toMatchObject({ isTop: true, keep: { at: 1 }, next: undefined });
});
