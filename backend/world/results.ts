/*
 * Reports a finished song to its singers, by a frame in the China edition and by a history record
 * in the tree elsewhere. For the latter it also adds the marks to the singer's points and raises
 * the level when a threshold is reached. Singers whom the push does not reach get neither report
 * nor points.
 */
import type { Push } from '../realtime/push.ts';
import { userLevels } from './levels.ts';
import type { Outlet } from './outlets.ts';
import type { Person } from './people.ts';
import type { Slot } from './queues.ts';
import type { World } from './world.ts';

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
    });
    lift(world, singer, marks[uid] ?? 0);
  }
}

function lift(world: World, singer: Person, marks: number): void {
  const currentPoint = singer.user_level_total_kpoint + marks;
  // The index in the table is the level. With thresholds of 0, 100 and 300, for example, 250
  // points would give level 1.
  const level = userLevels.findLastIndex(({ kpoint_from }) => kpoint_from <= currentPoint);
  world.people.change(singer, { user_level_total_kpoint: currentPoint });
  // Points are already saved here; a level is never lowered, and its expiry is renewed only by a
  // rise.
  if (level <= singer.user_level) return;
  const expiryTime = Date.now() + year;
  world.people.change(singer, { user_level: level, user_level_expiry: expiryTime });
  world.tree.set(`users/${singer.uid}/new_userleveltrigger`, {
    seen: false,
    level,
    currentPoint,
    expiryTime,
  });
}
