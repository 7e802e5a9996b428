import { readFileSync } from 'node:fs';
import { Reply } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';

const seconds = 6;
const film = readFileSync(new URL('../../files/stage.mp4', import.meta.url));
/** The film begins with how to read it; from here on it is the film itself. */
const start = film.indexOf('moof') - 4;

/** The stage as it is seen from afar: the same few seconds, over and over. */
export default function ({ files }: Services) {
  files.get('/live/live.m3u8', (call) => {
    const now = Math.floor(Date.now() / 1000 / seconds);
    const scenes = [now - 2, now - 1, now].map(
      (scene) => `#EXT-X-DISCONTINUITY\n#EXTINF:${seconds}.0,\nscene.m4s?at=${scene}`,
    );
    const head = [
      '#EXTM3U',
      '#EXT-X-VERSION:7',
      `#EXT-X-TARGETDURATION:${seconds}`,
      `#EXT-X-MEDIA-SEQUENCE:${now - 2}`,
      `#EXT-X-DISCONTINUITY-SEQUENCE:${now - 2}`,
      '#EXT-X-MAP:URI="begin.mp4"',
    ];
    return toPlayer(call, [...head, ...scenes, ''].join('\n'), 'application/vnd.apple.mpegurl');
  });
  files.get('/live/stage.mp4', (call) => toPlayer(call, film, 'video/mp4'));
  files.get('/live/begin.mp4', (call) => toPlayer(call, film.subarray(0, start), 'video/mp4'));
  files.get('/live/scene.m4s', (call) => toPlayer(call, film.subarray(start), 'video/mp4'));
}

/** Players send their cookies, and a browser then wants to see the page named that may read the answer. */
function toPlayer({ headers }: Call, content: string | Buffer, type: string): Reply {
  return new Reply(200, content, {
    'Content-Type': type,
    'Access-Control-Allow-Origin': headers.origin ?? '*',
    'Access-Control-Allow-Credentials': 'true',
    Vary: 'Origin',
  });
}
