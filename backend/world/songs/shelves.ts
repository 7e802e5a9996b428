import type { Song, SongLibrary } from './songs.ts';

const languagesOf: Record<string, string[]> = {
  malaysia: ['Malay', 'English', 'Mandarin'],
  singapore: ['English', 'Mandarin'],
  hongkong: ['Cantonese'],
  thailand: ['Thai'],
  vietnam: ['Vietnamese'],
  japan: ['Japanese'],
  china: ['Mandarin', 'Cantonese'],
};

/** Folders that do not belong to a country. */
export const folders: Record<string, { title: string; language: string }> = {
  今日推荐: { title: 'Picks of the Day', language: 'Mandarin' },
  最新歌曲: { title: 'New Songs', language: 'Mandarin' },
  流行歌曲: { title: 'Popular', language: 'Mandarin' },
  经典歌曲: { title: 'Classics', language: 'Cantonese' },
  'DJ REMIX SONG': { title: 'Party Mode', language: 'English' },
};

/** What people of a country like to sing. */
export function songsOf(country: string, songs: SongLibrary): Song[] {
  return (languagesOf[country] ?? ['English']).flatMap((language) => songs.of(language));
}

/** What lies in a folder; nothing in one that does not exist. */
export function shelf(name: string, songs: SongLibrary): Song[] {
  const languages = languagesOf[name.replace('Recommend_', '')];
  if (languages) return languages.flatMap((language) => songs.of(language).slice(0, 8));
  const place = Object.keys(folders).indexOf(name);
  return place < 0 ? [] : songs.of(folders[name].language).slice(place * 40, place * 40 + 40);
}
