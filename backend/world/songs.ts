/*
 * Builds the song list by joining title beginnings and endings in each language and giving every
 * title one act.
 */
import type { Picture } from '../files/pictures.ts';
import { Chance } from './random.ts';
import { songWords } from './song-words.ts';

/** A file of the song library. Its name tells singer and title. */
export interface Song {
  id: string;
  name: string;
  path_display: string;
  picture: string;
  title: string;
  singer: string;
  language: string;
}

const spaced = ['English', 'Malay', 'Vietnamese'];

export function createSongs(picture: Picture): Song[] {
  // One generator serves all languages in turn, so a change to the words of one also alters the
  // shuffles and acts of those after it.
  const chance = new Chance(12);
  return songWords.flatMap(({ language, starts, ends, acts }) => {
    const space = spaced.includes(language) ? ' ' : '';
    const titles = starts.flatMap((start) => ends.map((end) => start + space + end));
    return chance.shuffle(titles).map((title, index) => {
      const singer = chance.pick(acts);
      const name = `${singer}-${title}.mp4`;
      return {
        id: `${language.toLowerCase()}-${index + 1}`,
        name,
        path_display: `/${language}/${name}`,
        picture: picture('song', title),
        title,
        singer,
        language,
      };
    });
  });
}
