/*
 * Holds the ladders of SVIP and user levels and the badges, and builds from them the tables that
 * the backends send. The builders take a function that makes pictures, and those shared by both
 * editions also take one that chooses between English and Chinese. China's SVIP table is the
 * common one rearranged, so a change to the common one reaches both.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Words } from '../words.ts';

/** SVIP levels are reached by topping up, and kept by topping up again. */
export const svipLevels = [
  { level: 0, kgem_from: 0, maintain: 0 },
  { level: 1, kgem_from: 1000, maintain: 500 },
  { level: 2, kgem_from: 5000, maintain: 2500 },
  { level: 3, kgem_from: 15_000, maintain: 7500 },
  { level: 4, kgem_from: 50_000, maintain: 25_000 },
  { level: 5, kgem_from: 150_000, maintain: 75_000 },
];

/** International records count the gems from the start of the user's level, China's from zero. */
export function sinceLevel(svip_level: number, gems: number): number {
  // With level 2, 6200 gems become 1200. An unknown level takes nothing off.
  return gems - (svipLevels.find(({ level }) => level === svip_level)?.kgem_from ?? 0);
}

/** User levels are reached by singing. */
export const userLevels = [
  ['Listener', '听众'],
  ['Hummer', '哼唱者'],
  ['Shower Star', '浴室歌手'],
  ['Regular', '常客'],
  ['Crooner', '抒情歌手'],
  ['Headliner', '压轴嘉宾'],
  ['Legend', '传奇'],
].map((names, tier) => ({ tier, names, bonus: 100 + tier * 5, kpoint_from: tier ** 2 * 500 }));

/** So it is with the points of a singer. */
export function sinceSingerLevel(user_level: number, points: number): number {
  // With level 3, which starts at 3² * 500 = 4500, 6600 points become 2100.
  return points - (userLevels.find(({ tier }) => tier === user_level)?.kpoint_from ?? 0);
}

type TextByLanguage = Record<'English' | 'Chinese', string>;

export interface Badge {
  id: number;
  type: string;
  title: TextByLanguage;
  desc: TextByLanguage;
  picture: string;
}

/** Title and meaning in English, then in Chinese. */
const badges = {
  'first-encore': ['First Encore', 'Asked for one more song', '首次返场', '被观众要求再唱一首'],
  'midnight-voice': ['Midnight Voice', 'Sang after midnight ten times', '午夜之声', '午夜后演唱满十次'],
  'duet-spark': ['Duet Spark', 'Sang with twenty different people', '合唱火花', '与二十位歌友合唱过'],
  'full-house': ['Full House', 'Sang to a full outlet', '座无虚席', '在满座的门店演唱过'],
  'lantern-bearer': ['Lantern Bearer', 'Brought five friends along', '提灯人', '带来过五位朋友'],
  'night-traveller': ['Night Traveller', 'Sang in three countries', '夜行旅人', '在三个国家演唱过'],
  topkstar: ['Monthly Star', 'Was loved most in a month', '月度之星', '当月最受欢迎'],
};

/** What a level brings; the app has a text for each name. */
function rewardsOf(level: number, picture: Picture) {
  // The order counts: the cut below keeps the last three, so the rewards of higher levels have to
  // stand last.
  const rewards = [
    { name: 'songs', from: 1, qty: 1 + level },
    { name: 'badge', from: 1 },
    { name: 'express_pass', from: 2, qty: 2 * level },
    { name: 'film', from: 3 },
  ];
  // Level 2 gives 3 songs, a badge and 4 express passes. At level 3 the film joins and the songs
  // drop out. Level 0 gives an empty list. Rewards without a number have no qty key at all.
  return rewards
    .filter(({ from }) => level >= from)
    .slice(-3)
    .map(({ name, qty }) => ({ name, photo: picture('chest', name), ...(qty && { qty }) }));
}

const inEnglish: Words = (english) => english;
const inChinese: Words = (_, chinese) => chinese;

/**
 * Level 0 carries no profile pictures. Videos start at level 3, and the song limit runs from 2 to
 * 7.
 */
export function svipTable(picture: Picture, words = inEnglish) {
  return svipLevels.map((entry) => ({
    ...entry,
    key: `level${entry.level}`,
    items: rewardsOf(entry.level, picture),
    svip_badge: picture('badge', `SVIP ${entry.level}`),
    ...adornments(entry.level, picture, words),
    playvideo: entry.level >= 3 ? 1 : 0,
    songLimit: 2 + entry.level,
  }));
}

/** Where an SVIP sits, by level. */
const seats: [english: string, chinese: string][] = [
  ['Good seat', '雅座'],
  ['Front row', '前排'],
  ['Box seat', '包厢'],
  ['Backstage', '后台'],
  ['Red carpet', '红毯'],
];

/** What an SVIP wears on the profile. */
function adornments(level: number, picture: Picture, words: Words) {
  // Seats begin with level 1, so level 0 must leave here: spreading a seat that does not exist
  // throws. For the same reason, a level added above 5 needs a seat of its own.
  if (!level) return {};
  return {
    profile_bg: picture('room', `SVIP ${level}`),
    profile_title: picture('badge', words(...seats[level - 1])),
    profile_badge: picture('badge', '★'.repeat(level)),
    benefit: picture('benefit', words(`SVIP ${level}`, `SVIP ${level} 特权`)),
  };
}

/** As the China backend has it: the pictures stand by themselves. */
export function chinaSvipTable(picture: Picture) {
  // Takes the five pictures out of each entry and passes on the rest unchanged. For level 0 all
  // but the SVIP badge are undefined, and JSON leaves such keys out.
  return svipTable(picture, inChinese).map(
    ({ svip_badge, profile_bg, profile_title, profile_badge, benefit, ...entry }) => ({
      ...entry,
      decoration: { svip_badge, profile_bg, profile_title, profile_badge, benefit },
    }),
  );
}

export function userLevelTable(picture: Picture, words = inEnglish) {
  // The pair of names is taken out, so that only the chosen one is sent.
  return userLevels.map(({ names: [english, chinese], ...level }) => {
    const name = words(english, chinese);
    return { ...level, name, badge: picture('badge', name) };
  });
}

export function chinaUserLevelTable(picture: Picture) {
  // Keeping a level costs half of what reaching it does: 2250 points for tier 3.
  return userLevels.map(({ names: [, name], ...level }) => ({
    ...level,
    name,
    maintain: level.kpoint_from / 2,
    decoration: { userlevel_badge: picture('badge', name) },
  }));
}

/**
 * Ids follow the order of the entries, from 1 to 7, so a new badge belongs at the end or it
 * renumbers those after it. The texts carry both languages, while the picture is made for the
 * chosen one alone.
 */
export function badgeTable(picture: Picture, words: Words): Badge[] {
  return Object.entries(badges).map(([type, [title, meaning, titleChinese, meaningChinese]], index) => {
    return {
      id: index + 1,
      type,
      title: { English: title, Chinese: titleChinese },
      desc: { English: meaning, Chinese: meaningChinese },
      picture: picture('badge', words(title, titleChinese)),
    };
  });
}
