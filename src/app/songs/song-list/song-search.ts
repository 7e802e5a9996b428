import { computed, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  exhaustMap,
  map,
  of,
  switchMap,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';
import { patienceMs } from '../../core/http/answer-of';
import { Found, nothingFound, once } from './found-songs';

/** Where an edition looks for songs. */
export interface SongSource {
  /** `known` says that the keyword is the name of a song, or was looked for before. */
  find(keyword: string, known: boolean): Observable<Found>;
  next?(cursor: string): Observable<Found>;
}

interface Wanted {
  keyword: string;
  known: boolean;
  /** Waits so many ms for the guest to type on. */
  pause: number;
}

/** A search that follows the guest's typing. Only the latest keyword is answered, however late an earlier answer comes. */
export class SongSearch {
  readonly keyword = signal('');
  /** Off while the guest browses; what was found before stays in view until the next answer. */
  readonly state = signal<'off' | 'searching' | 'found' | 'failed'>('off');
  readonly found = signal(nothingFound);
  readonly tab = signal<'library' | 'youtube'>('library');

  /** All that the keyword brings is there. */
  readonly isAtEnd = computed(() => this.state() === 'found' && !this.found().cursor);

  private readonly wanted = new Subject<Wanted | undefined>();
  private readonly ends = new Subject<void>();

  constructor(source: SongSource) {
    const answer = ({ keyword, known, pause }: Wanted) =>
      timer(pause).pipe(
        switchMap(() => source.find(keyword, known)),
        timeout(patienceMs),
        catchError(() => of(undefined)),
      );
    this.wanted
      .pipe(
        switchMap((wanted) => (wanted ? answer(wanted) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((found) => this.show(found));

    const more = (found: Found): Observable<Found> => {
      if (!found.cursor) return of(found);
      return source.next!(found.cursor).pipe(
        timeout(patienceMs),
        map((page) => joined(found, page)),
        switchMap((all) => {
          const isNew = all.library.length > found.library.length;
          // Songs that are there already leave the guest at the end of the list, so the next page follows at once,
          // unless the service repeats itself.
          return isNew || all.cursor === found.cursor ? of(all) : more(all);
        }),
      );
    };
    this.ends
      .pipe(
        exhaustMap(() =>
          more(this.found()).pipe(
            takeUntil(this.wanted),
            catchError(() => EMPTY),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((found) => this.found.set(found));
  }

  /** The guest types: searches as soon as the fingers rest. */
  type(keyword: string): void {
    if (keyword === this.keyword()) return;
    this.keyword.set(keyword);
    if (keyword.trim()) this.start({ keyword, known: false, pause: 250 });
    else this.stop();
  }

  /** Searches at once, unless just that has been found already. */
  search(keyword: string, known = false): void {
    const isDone = keyword === this.keyword() && this.state() === 'found';
    this.keyword.set(keyword);
    if (!isDone && keyword.trim()) this.start({ keyword, known, pause: 0 });
  }

  /** The guest comes to the end of what is there. */
  more(): void {
    if (this.state() === 'found') this.ends.next();
  }

  private start(wanted: Wanted): void {
    this.state.set('searching');
    this.wanted.next(wanted);
  }

  private stop(): void {
    this.wanted.next(undefined);
    this.state.set('off');
    this.found.set(nothingFound);
  }

  private show(found: Found | undefined): void {
    this.state.set(found ? 'found' : 'failed');
    this.found.set(found ?? nothingFound);
    this.tab.set(found?.youtube.length && !found.library.length ? 'youtube' : 'library');
  }
}

function joined(found: Found, { library, youtube, cursor }: Found): Found {
  return {
    library: once([...found.library, ...library]),
    youtube: once([...found.youtube, ...youtube]),
    cursor,
  };
}
