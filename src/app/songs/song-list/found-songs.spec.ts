/*
 * Checks how a file name is split into title and singer, and how found files become one sorted
 * list of library songs and a separate one of videos.
 */
import { firstPage, namesOf } from './found-songs';

const file = (name: string, more = {}) => ({ name, path_display: `/Mandarin/${name}`, ...more });

describe('the songs of a search', () => {
  // Each row holds the file name, the title and the singer. Without a dash the whole name, ending
  // included, serves as both.
  const names = [
    ['Singer-[KNET]Title.mp4', 'Title', 'Singer'],
    ['歌手－歌名.mkv', '歌名', '歌手'],
    ['Duo -- Long way - live.mp4', 'Long way', 'Duo'],
    ['No dash.mp4', 'No dash.mp4', 'No dash.mp4'],
    ['A — B.mp4', 'A', 'A'],
  ];
  for (const [fileName, songName, singerName] of names) {
    it(`reads "${fileName}"`, () => expect(namesOf(fileName)).toEqual({ songName, singerName }));
  }

  it('come with the shortest title first, each once, and videos apart in their order', () => {
    const video = {
      name: 'Mei - Goodbye',
      path_display: 'https://video.example/1',
      type: 'youtube',
    } as const;
    const shorter = { ...video, name: 'Mei - Bye', path_display: 'https://video.example/2' };
    const files = [
      file('A-Goodbye.mp4', { id: '1' }),
      video,
      shorter,
      file('B-Hello (Live at the harbour).mp4'),
    ];
    // The first path names a file that was also found, so it comes once and keeps the id "1". The
    // words in brackets do not count for the order: "Hello" has 5 letters and precedes "Goodbye"
    // with 7.
    const { library, youtube } = firstPage(files, [
      { path: '/Mandarin/A-Goodbye.mp4' },
      { path: '/Malay/C-Hi.mp4' },
    ]);
    expect(library.map(({ songName, id }) => [songName, id])).toEqual([
      ['Hi', undefined],
      ['Hello (Live at the harbour)', undefined],
      ['Goodbye', '1'],
    ]);
    // "Goodbye" stays before the shorter "Bye", as the videos are not sorted by length.
    expect(youtube).toEqual([
      expect.objectContaining({ songName: 'Goodbye', video: 'https://video.example/1' }),
      expect.objectContaining({ songName: 'Bye' }),
    ]);
  });
});
