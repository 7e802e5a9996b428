/*
 * Serves the library in the manner of a file host: folders, a paged search, links and the files
 * behind them. Search keeps no state, since found writes the next offset and the keyword into a
 * cursor that /getMoreFile takes apart and hands back to it. Links lead to the /cd/0 routes, which
 * make the audio from the id without looking the song up.
 */
import { melody } from '../../files/melody.ts';
import { Refusal, Reply } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { shelf } from '../../world/songs/shelves.ts';
import type { Song } from '../../world/songs/songs.ts';
import { videosOf } from '../../world/songs/videos.ts';

const pageSize = 50;

/** The song files of the outlets. */
export default function ({ files }: Services) {
  files.post('/getFiles', ({ body, world }) => {
    const entries = shelf(body.folderName, world.songs);
    return entries.length ? { success: 1, data: { entries } } : { success: 0, message: 'No such folder.' };
  });

  for (const path of ['/searchFile', '/searchFile2']) {
    files.post(path, (call) => found(call.body.keyword, 0, call));
  }

  files.post('/getMoreFile', (call) => {
    // "50 blue moon" splits at the first space into 50 and "blue moon"; the keyword may also be
    // empty. Anything that does not begin with digits and a space leaves start undefined.
    const [, start, keyword] = /^(\d+) (.*)$/s.exec(call.body.cursor) ?? [];
    if (!start) throw new Refusal(400, { message: 'This is no cursor.' });
    return found(keyword, Number(start), call);
  });

  files.post('/checkFileExists', ({ body, world }) => ({
    success: 1,
    fileExists: world.songs.at(body.path) ? 1 : 0,
  }));

  files.post('/getDropboxTemporaryLink', ({ body, world }) => {
    const song = world.songs.at(body.path);
    if (!song) return { success: 0, message: 'There is no such song.' };
    const link = `${world.assetHost}/cd/0/get/${song.id}`;
    return { success: 1, data: link, link };
  });

  for (const way of ['get', 'inline']) {
    files.get(`/cd/0/${way}/:id`, ({ params }) => {
      return new Reply(200, melody(params.id), { 'Content-Type': 'audio/wav' });
    });
  }

  files.get('/videos/https/:id', ({ params, world }) => {
    const picture = world.picture('room', params.id);
    // In the title, signs other than letters, digits and underscores become spaces: "late-night"
    // reads "late night". The audio's address needs the id encoded, so that a slash in it does not
    // split the path.
    const page = `<!doctype html><title>${params.id.replace(/\W/g, ' ')}</title>
      <body style="margin:0;background:#0b0912"><img src="${picture}" alt="" style="width:100%">
      <audio src="/cd/0/inline/${encodeURIComponent(params.id)}" controls autoplay></audio>`;
    return new Reply(200, page, { 'Content-Type': 'text/html; charset=utf-8' });
  });
}

/** A page of the library's songs; the first page ends with videos. */
function found(keyword: string, start: number, call: Call) {
  // The search runs anew for each page, so pages fit together only while its results keep their
  // order. With 120 matches, a start of 50 gives the 51st to the 100th and a cursor that begins
  // with 100; the page after it holds the last twenty and has_more is false.
  const all = call.world.songs.search(keyword);
  const next = start + pageSize;
  // A start of 0 means the first page. Its videos come on top of the fifty songs and do not count
  // towards the offset.
  const videos = start ? [] : videosOf(all, call);
  const matches = [...all.slice(start, next).map(file), ...videos].map((metadata) => ({
    metadata: { metadata },
  }));
  return { success: 1, data: { matches, cursor: `${next} ${keyword}`, has_more: next < all.length } };
}

/**
 * Search results carry just these four fields, whereas /getFiles returns the songs of a shelf
 * whole.
 */
function file({ id, name, path_display, picture }: Song) {
  return { id, name, path_display, path_thumbnail: picture };
}
