/*
 * Checks the search against a source that notes each question and leaves its answer open, so that
 * a test can give answers late, in another order, or not at all. Questions are numbered as they
 * were asked, and keywords and page cursors share that one list.
 */
import { TestBed } from '@angular/core/testing';
import { SongItem } from '../song-item';
import { Found } from './found-songs';
import { SongSearch } from './song-search';

const song = (path_display: string): SongItem => {
  return { path_display, songName: path_display, singerName: '', thumbnail: '' };
};
const page = (paths: string[], cursor?: string): Found => {
  return { library: paths.map(song), youtube: [], cursor };
};

describe('the search for songs', () => {
  /** What was asked, and the answers still to be given. */
  let asked: { about: string; answer(found: Found): Promise<void>; fail(): Promise<void> }[];
  let search: SongSearch;

  beforeEach(() => {
    asked = [];
    const ask = (about: string) =>
      new Promise<Found>((resolve, reject) => {
        // A timer runs after the promise callbacks that are already waiting, so the search has
        // dealt with the answer before the test looks.
        const settled = () => new Promise<void>((done) => setTimeout(done));
        asked.push({
          about,
          answer: (found) => (resolve(found), settled()),
          fail: () => (reject(new Error('offline')), settled()),
        });
      });
    search = TestBed.runInInjectionContext(() => new SongSearch({ find: ask, next: ask }));
  });

  const paths = () => search.found().library.map(({ path_display }) => path_display);
  const questions = () => asked.map(({ about }) => about);

  it('waits for the guest to ask, and a late answer to an earlier keyword changes nothing', async () => {
    search.type('moon');
    expect(questions()).toEqual([]);
    search.search('mo');
    search.search('moon');
    // The later question is answered first; "/mo" then arrives last and must not replace "/moon".
    await asked[1].answer(page(['/moon']));
    await asked[0].answer(page(['/mo']));
    expect(paths()).toEqual(['/moon']);
  });

  it('keeps what was found in view until the next answer, and has nothing after an empty field', async () => {
    search.search('moon');
    await asked[0].answer(page(['/moon']));
    search.search('moonlight');
    expect([search.state(), paths()]).toEqual(['searching', ['/moon']]);
    // Emptying the field also gives up the search for "moonlight" that is still open, so its
    // answer brings nothing back.
    search.type('');
    await asked[1].answer(page(['/moonlight']));
    expect([search.state(), paths()]).toEqual(['off', []]);
  });

  it('says "not found" only of what was looked for', async () => {
    search.search('mooon');
    await asked[0].answer(page([]));
    expect(search.state()).toBe('found');
    // One changed letter ends the state "found"; otherwise the page would say of "moo" what is
    // true of "mooon".
    search.type('moo');
    expect([search.keyword(), search.state()]).toEqual(['moo', 'off']);
  });

  it('takes the next page once, each song once, and drops it after a new keyword', async () => {
    search.search('moon');
    await asked[0].answer(page(['/1', '/2'], 'page 2'));
    void search.more();
    // Asks nothing, as the second page is still on its way.
    void search.more();
    expect(questions()).toEqual(['moon', 'page 2']);
    await asked[1].answer(page(['/2', '/3'], 'page 3'));
    expect(paths()).toEqual(['/1', '/2', '/3']);

    void search.more();
    search.search('sun');
    // This is the answer to "page 3", not to "sun", which is question 3 and still open. Hence the
    // old songs stay in view without "/4".
    await asked[2].answer(page(['/4']));
    expect(paths()).toEqual(['/1', '/2', '/3']);
  });

  it('goes on when a page has only songs that are there already, unless the service repeats itself', async () => {
    search.search('moon');
    await asked[0].answer(page(['/1', '/2'], 'page 2'));
    void search.more();
    // Nothing new, but the cursor has moved from "page 2" to "page 3", so the search asks on
    // without another call.
    await asked[1].answer(page(['/1', '/2'], 'page 3'));
    await asked[2].answer(page(['/3'], 'page 4'));
    expect([paths(), search.isAtEnd()]).toEqual([['/1', '/2', '/3'], false]);
    void search.more();
    // The cursor is the one just asked with. Going on would repeat the same question forever, so
    // it stops at four.
    await asked[3].answer(page(['/3'], 'page 4'));
    expect(asked).toHaveLength(4);
  });

  it('says that a search has failed, and does it again by itself when the network is back', async () => {
    search.search('moon');
    await asked[0].fail();
    expect(search.state()).toBe('failed');
    window.dispatchEvent(new Event('online'));
    await asked[1].answer(page(['/moon']));
    // After a success the network's return is no reason to ask again, so there are still two
    // questions.
    window.dispatchEvent(new Event('online'));
    expect([search.state(), questions()]).toEqual(['found', ['moon', 'moon']]);
  });
});
