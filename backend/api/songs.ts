/*
 * Serves the song library as a file host would: folders, a paged search, a check for a path, and
 * links to the audio. The first page and the later ones both come from found, whose cursor holds
 * the offset and the keyword, so nothing is remembered between pages. A link carries the song's
 * id, and the /cd/0 routes make the sound from that id alone.
 */
import { Refusal, Reply } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';
import type { Song } from '../world/songs.ts';
import { melody } from '../files/melody.ts';

const pageSize = 20;

const languagesOf: Record<string, string[]> = {
  malaysia: ['Malay', 'English', 'Mandarin'],
  singapore: ['English', 'Mandarin'],
  hongkong: ['Cantonese'],
  thailand: ['Thai'],
  vietnam: ['Vietnamese'],
  japan: ['Japanese'],
};

/** Folders that do not belong to a country; each starts somewhere else in the Mandarin library. */
const shelves = ['今日推荐', '最新歌曲', '流行歌曲', '经典歌曲', 'DJ REMIX SONG'];

/** The song files of the outlets. */
export default function ({ files }: Services) {
  files.post('/getFiles', ({ body, world }) => {
    const entries = folder(body.folderName, world.songs);
    return entries.length ? { success: 1, data: { entries } } : { success: 0, message: 'No such folder.' };
  });

  for (const path of ['/searchFile', '/searchFile2']) {
    files.post(path, ({ body, world }) => found(body.keyword, 0, world.songs));
  }

  files.post('/getMoreFile', ({ body, world }) => {
    // The cursor "20 moon" goes on after the first twenty matches for moon. The s flag admits
    // keywords with line breaks. Without a match start stays undefined and the call is refused,
    // while the text "0" passes.
    const [, start, keyword] = /^(\d+) (.*)$/s.exec(body.cursor) ?? [];
    if (!start) throw new Refusal(400, { message: 'This is no cursor.' });
    return found(keyword, Number(start), world.songs);
  });

  files.post('/checkFileExists', ({ body, world }) => ({
    success: 1,
    fileExists: world.songs.some(({ path_display }) => path_display === body.path) ? 1 : 0,
  }));

  files.post('/getDropboxTemporaryLink', ({ body, world }) => {
    const song = world.songs.find(({ path_display }) => path_display === body.path);
    if (!song) return { success: 0, message: 'There is no such song.' };
    const link = `${world.assetHost}/cd/0/get/${song.id}`;
    return { success: 1, data: link, link };
  });

  for (const way of ['get', 'inline']) {
    files.get(`/cd/0/${way}/:id`, ({ params }) => {
      return new Reply(200, melody(params.id), { 'Content-Type': 'audio/wav' });
    });
  }
}

/**
 * A country's folder takes up to eight songs of each of its languages, in the order listed, so
 * Recommend_malaysia gives at most 24 with the Malay ones first. The prefix may be left out.
 */
function folder(name: string, songs: Song[]): Song[] {
  const languages = languagesOf[name.replace('Recommend_', '')];
  if (languages) {
    return languages.flatMap((language) => songs.filter((song) => song.language === language).slice(0, 8));
  }
  // Each shelf is a window of thirty Mandarin songs, set by its place in the list: the third
  // starts at 60 and holds the 61st to the 90th. An unknown name gives -30 and so an empty folder.
  const start = shelves.indexOf(name) * 30;
  return start < 0 ? [] : songs.filter(({ language }) => language === 'Mandarin').slice(start, start + 30);
}

/**
 * The keyword may stand anywhere in the name, and an empty one matches every song. With 45
 * matches, a start of 20 returns the 21st to the 40th and says there is more, as 40 is below 45;
 * the next page holds the last five.
 */
function found(keyword: string, start: number, songs: Song[]) {
  const wanted = keyword.toLowerCase();
  const all = songs.filter(({ name }) => name.toLowerCase().includes(wanted));
  const matches = all.slice(start, start + pageSize).map((song) => ({ metadata: { metadata: song } }));
  const next = start + pageSize;
  return { success: 1, data: { matches, cursor: `${next} ${keyword}`, has_more: next < all.length } };
}
