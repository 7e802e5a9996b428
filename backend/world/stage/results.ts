import type { Push } from '../../realtime/push.ts';
import { userLevels } from '../people/levels.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import { pointLedger } from '../money/point-ledger.ts';
import type { Slot } from './queues.ts';
import type { World } from '../world.ts';
import { aYear } from '../days.ts';

/** What a singer gets on top of the points of a song: for the level, and for being verified. */
export function bonusesOf({ verifiedsing }: Person, points: number) {
  const isVerified = verifiedsing === 1;
  return {
    bonus: points > 400 ? Math.round(points / 20) : 0,
    verified_bonus: { kpoint: isVerified ? Math.round(points / 10) : 0, kgem: isVerified ? 5 : 0 },
  };
}

/** Tells the singers who have a phone there that the song is over, and of the level that it has brought them. */
export function tellResults(
  world: World,
  push: Push,
  outlet: Outlet,
  { key, singers, song }: Slot,
  marks: Record<string, number>,
): void {
  for (const singer of singers.filter(({ uid }) => push.reaches(uid))) {
    const { uid } = singer;
    const earned = marks[uid] ?? 0;
    const reason = { type: 'sing', song: song?.path_display ?? '' } as const;
    world.part(pointLedger).as(reason, () => pay(world, singer, earned));
    if (singer.edition === 'china') push.frame(`songresult${uid}`, 'newsongresult', key);
    else
      world.tree.set(`users/${uid}/resultHistory/${key}`, {
        seen: false,
        type: singers.length > 1 ? 'duet' : 'single',
        song: song?.path_display ?? '',
        location: outlet.id,
        date: Date.now(),
        marks: earned,
        rewardList: world.performances.find(key)?.gifts.map(({ total }) => total) ?? [],
      });
    lift(world, push, singer, earned);
  }
}

function pay({ people }: World, singer: Person, points: number): void {
  const { bonus, verified_bonus } = bonusesOf(singer, points);
  people.change(singer, {
    kpoint_balance: singer.kpoint_balance + points + bonus + verified_bonus.kpoint,
    kgem_balance: singer.kgem_balance + verified_bonus.kgem,
  });
}

/** The points of a song are level points. International ones count from the start of the level, China's from zero. */
function lift(world: World, push: Push, singer: Person, marks: number): void {
  const isChina = singer.edition === 'china';
  const points = singer.user_level_total_kpoint + marks;
  const reached = userLevels.findLastIndex(({ kpoint_from }) => kpoint_from <= points);
  const level = Math.max(reached, singer.user_level);
  const currentPoint = isChina ? points : points - userLevels[level].kpoint_from;
  const isNew = level > singer.user_level;
  const expiryTime = isNew ? Date.now() + aYear : singer.user_level_expiry;
  world.people.change(singer, {
    user_level: level,
    user_level_total_kpoint: points,
    user_level_expiry: expiryTime,
  });
  if (!isNew) return;
  if (isChina) {
    const data = { user_level: level, userlevel_total_kpoint: currentPoint, userlevel_expiry: expiryTime };
    push.frame(singer.uid, 'inappnotification', { type: 'newuserlevel', data });
    return;
  }
  const trigger = { seen: false, level, currentPoint, expiryTime };
  world.tree.set(`users/${singer.uid}/new_userleveltrigger`, trigger);
}
