import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { SongItem } from '../song-item';
import { Found } from './found-songs';
import { SongSearch } from './song-search';

const song = (path_display: string): SongItem => {
  return { path_display, songName: path_display, singerName: '', thumbnail: '' };
};
const page = (paths: string[], cursor?: string): Found => {
  return { library: paths.map(song), youtube: [], cursor };
};

describe('the search while typing', () => {
  /** What was asked, and the answers still to be given. */
  let asked: { about: string; answer: Subject<Found> }[];
  let search: SongSearch;

  beforeEach(() => {
    vi.useFakeTimers();
    asked = [];
    const ask = (about: string) => {
      const answer = new Subject<Found>();
      asked.push({ about, answer });
      return answer;
    };
    search = TestBed.runInInjectionContext(() => new SongSearch({ find: ask, next: ask }));
  });
  afterEach(() => vi.useRealTimers());

  const paths = () => search.found().library.map(({ path_display }) => path_display);
  function type(keyword: string) {
    search.type(keyword);
    vi.advanceTimersByTime(300);
  }

  it('asks when the fingers rest, and a late answer to an earlier keyword changes nothing', () => {
    search.type('m');
    type('mo');
    type('moon');
    expect(asked.map(({ about }) => about)).toEqual(['mo', 'moon']);
    asked[1].answer.next(page(['/moon']));
    asked[0].answer.next(page(['/mo']));
    expect(paths()).toEqual(['/moon']);
  });

  it('keeps what was found in view until the next answer, and has nothing after an empty field', () => {
    type('moon');
    asked[0].answer.next(page(['/moon']));
    type('moonl');
    expect([search.state(), paths()]).toEqual(['searching', ['/moon']]);
    type('');
    asked[1].answer.next(page(['/moonlight']));
    expect([search.state(), paths()]).toEqual(['off', []]);
  });

  it('takes the next page once, each song once, and drops it after a new keyword', () => {
    type('moon');
    asked[0].answer.next(page(['/1', '/2'], 'page 2'));
    search.more();
    search.more();
    expect(asked.map(({ about }) => about)).toEqual(['moon', 'page 2']);
    asked[1].answer.next(page(['/2', '/3'], 'page 3'));
    asked[1].answer.complete();
    expect(paths()).toEqual(['/1', '/2', '/3']);

    search.more();
    type('sun');
    asked[2].answer.next(page(['/4']));
    expect(paths()).toEqual(['/1', '/2', '/3']);
  });

  it('goes on when a page has only songs that are there already', () => {
    type('moon');
    asked[0].answer.next(page(['/1', '/2'], 'page 2'));
    search.more();
    asked[1].answer.next(page(['/1', '/2'], 'page 3'));
    asked[2].answer.next(page(['/3']));
    expect([paths(), search.isAtEnd()]).toEqual([['/1', '/2', '/3'], true]);
  });

  it('does not ask on and on when the service repeats a page', () => {
    type('moon');
    asked[0].answer.next(page(['/1'], 'page 2'));
    search.more();
    asked[1].answer.next(page(['/1'], 'page 2'));
    expect(asked).toHaveLength(2);
  });

  it('says that a search has failed, and does it again when asked to', () => {
    search.search('moon');
    vi.advanceTimersByTime(0);
    asked[0].answer.error(new Error('offline'));
    expect(search.state()).toBe('failed');
    search.search('moon');
    vi.advanceTimersByTime(0);
    asked[1].answer.next(page(['/moon']));
    search.search('moon');
    vi.advanceTimersByTime(0);
    expect([search.state(), asked.length]).toEqual(['found', 2]);
  });
});
