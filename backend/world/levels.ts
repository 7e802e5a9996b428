/*
 * Holds the tables of levels and badges, and turns them into records with pictures for whoever
 * passes in a `picture` function. The plain tables carry the thresholds; the functions copy their
 * entries and leave the tables unchanged. User levels are worked out from their place in the list:
 * tier 3 gets a bonus of 115 and starts at 3 ** 2 * 500 = 4500 points, so moving a name changes
 * its threshold.
 */
import type { Picture } from '../files/pictures.ts';

/** SVIP levels are reached by topping up, and kept by topping up again. */
export const svipLevels = [
  { level: 0, kgem_from: 0, maintain: 0 },
  { level: 1, kgem_from: 1000, maintain: 500 },
  { level: 2, kgem_from: 5000, maintain: 2500 },
  { level: 3, kgem_from: 15_000, maintain: 7500 },
  { level: 4, kgem_from: 50_000, maintain: 25_000 },
  { level: 5, kgem_from: 150_000, maintain: 75_000 },
];

/** User levels are reached by singing. */
export const userLevels = [
  'Listener',
  'Hummer',
  'Shower Star',
  'Regular',
  'Crooner',
  'Headliner',
  'Legend',
].map((name, tier) => ({ tier, name, bonus: 100 + tier * 5, kpoint_from: tier ** 2 * 500 }));

export interface Badge {
  id: number;
  type: string;
  title: string;
  desc: string;
  picture: string;
}

const badges = {
  'first-encore': ['First Encore', 'Asked for one more song'],
  'midnight-voice': ['Midnight Voice', 'Sang after midnight ten times'],
  'duet-spark': ['Duet Spark', 'Sang with twenty different people'],
  'full-house': ['Full House', 'Sang to a full outlet'],
  'lantern-bearer': ['Lantern Bearer', 'Brought five friends along'],
  'night-traveller': ['Night Traveller', 'Sang in three countries'],
};

/**
 * Level 0 gets a `songLimit` of 2 and level 5 one of 7; `playvideo` turns to 1 from level 3 on.
 */
export function svipTable(picture: Picture) {
  return svipLevels.map((entry) => ({
    ...entry,
    svip_badge: picture('badge', `SVIP ${entry.level}`),
    playvideo: entry.level >= 3 ? 1 : 0,
    songLimit: 2 + entry.level,
  }));
}

export function userLevelTable(picture: Picture) {
  return userLevels.map((entry) => ({ ...entry, badge: picture('badge', entry.name) }));
}

/**
 * The id is the position plus one, so new badges belong at the end of `badges` if existing ids are
 * to stay.
 */
export function badgeTable(picture: Picture): Badge[] {
  return Object.entries(badges).map(([type, [title, desc]], index) => ({
    id: index + 1,
    type,
    title,
    desc,
    picture: picture('badge', title),
  }));
}
