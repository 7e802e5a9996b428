import type { Push } from '../../realtime/push.ts';
import { userLevels } from '../people/levels.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import type { Slot } from './queues.ts';
import type { World } from '../world.ts';

const year = 365 * 24 * 3600_000;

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
    lift(world, push, singer, marks[uid] ?? 0);
    if (singer.edition === 'china') {
      push.frame(`songresult${uid}`, 'newsongresult', key);
      continue;
    }
    world.tree.set(`users/${uid}/resultHistory/${key}`, {
      seen: false,
      type: singers.length > 1 ? 'duet' : 'single',
      song: song?.path_display ?? '',
      location: outlet.id,
      date: Date.now(),
      marks: marks[uid] ?? 0,
      rewardList: world.performances.find(key)?.gifts.map(({ total }) => total) ?? [],
    });
  }
}

/** The points of a song are level points. International ones count from the start of the level, China's from zero. */
function lift(world: World, push: Push, singer: Person, marks: number): void {
  const isChina = singer.edition === 'china';
  const points = singer.user_level_total_kpoint + marks;
  const reached = userLevels.findLastIndex(({ kpoint_from }) => kpoint_from <= points);
  const level = Math.max(reached, singer.user_level);
  const currentPoint = isChina ? points : points - userLevels[level].kpoint_from;
  const isNew = level > singer.user_level;
  const expiryTime = isNew ? Date.now() + year : singer.user_level_expiry;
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
