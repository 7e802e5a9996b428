import { Converter } from 'opencc-js/t2cn';
import type { Picture } from '../../files/pictures.ts';
import { Chance } from '../random.ts';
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

/** Where the library lies on the computers that play the songs. */
export const playerRoot = 'D:/K Drop/KARVIO Dabbo Dropbox/Sing K';

const spaced = ['English', 'Malay', 'Vietnamese'];

/** Some ten thousand songs: every title has been recorded by several acts. */
export class SongLibrary {
  readonly all: Song[];
  private readonly byLanguage: Map<string, Song[]>;
  private readonly byPath: Map<string, Song>;
  /** What a search looks at, in the order of the songs. */
  private readonly texts: string[];

  constructor(picture: Picture) {
    this.all = createSongs(picture);
    this.byLanguage = new Map(
      songWords.map(({ language }) => [language, this.all.filter((song) => song.language === language)]),
    );
    this.byPath = new Map(this.all.map((song) => [song.path_display, song]));
    this.texts = this.all.map(({ name }) => searchable(name));
  }

  /** With or without the player's root. */
  at(path: string): Song | undefined {
    return this.byPath.get(path.replace(playerRoot, ''));
  }

  /** Every word must be in singer or title; accents, case and the Chinese script make no difference. */
  search(keyword: string): Song[] {
    const words = searchable(keyword).split(/\s+/).filter(Boolean);
    return this.all.filter((_, index) => words.every((word) => this.texts[index].includes(word)));
  }

  of(language: string): Song[] {
    return this.byLanguage.get(language) ?? [];
  }
}

function createSongs(picture: Picture): Song[] {
  const chance = new Chance(12);
  return songWords.flatMap(({ language, starts, ends, acts }) => {
    const space = spaced.includes(language) ? ' ' : '';
    const titles = starts.flatMap((start) => ends.map((end) => start + space + end));
    // First every title by the act that made it known, then the others' versions.
    const recordings = chance.shuffle(titles).flatMap((title) => {
      const first = chance.whole(0, acts.length - 1);
      const count = chance.whole(1, 5);
      return Array.from({ length: count }, (_, version) => {
        return { version, title, singer: acts[(first + version) % acts.length] };
      });
    });
    recordings.sort((a, b) => a.version - b.version);
    return recordings.map(({ singer, title }, index) => {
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

const simplified = Converter({ from: 'tw', to: 'cn' });

function searchable(text: string): string {
  const plain = text
    .toLowerCase()
    .replaceAll('đ', 'd')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');
  return simplified(plain);
}
