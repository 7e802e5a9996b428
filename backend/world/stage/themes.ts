/*
 * Builds the stage backgrounds from a fixed list of name pairs, with the caller's words function
 * choosing which name of a pair is shown.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Words } from '../words.ts';

export interface Theme {
  id: number;
  name: string;
  thumbnail: string;
  price: number;
}

const scenes = [
  ['Velvet Curtain', '丝绒幕布'],
  ['City Rain', '都市夜雨'],
  ['Lantern River', '灯影流河'],
  ['Rooftop Dawn', '天台破晓'],
  ['Neon Arcade', '霓虹街机'],
  ['Paper Moon', '纸月亮'],
  ['Ferry at Night', '夜航渡轮'],
  ['Greenhouse', '温室花房'],
  ['Record Shop', '黑胶唱片店'],
];

/** The backgrounds of the stage. Everybody owns the first. */
export function themeTable(picture: Picture, words: Words): Theme[] {
  // Id and price follow the position, so the third is 3 at 120; the picture goes by the English
  // name in both editions.
  return scenes.map(([scene, chinese], index) => ({
    id: index + 1,
    name: words(scene, chinese),
    thumbnail: picture('scene', scene),
    price: index * 60,
  }));
}
