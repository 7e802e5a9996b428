import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Observable, Subscription, filter, map, merge, shareReplay } from 'rxjs';
import { reconnected$ } from '../../device/network';
import { missedInView } from '../missed';
import { rowsThatCame } from '../records/sound-answer';
import { loggable } from './api-reply';
import { LoadingState } from './loading';

/** A list that the backend gives page by page, as far as it is there. */
export interface Pages<T> {
  readonly items: Signal<T[]>;
  /** Of the page that is asked for now. */
  readonly state: Signal<LoadingState>;
  /** Whether another page may follow. */
  readonly hasMore: Signal<boolean>;
  /** Asks for the next page, or for one that has failed. */
  more(): void;
}

interface PageOptions<Row, T, About> {
  size?: number;
  /** Begins anew when it changes. */
  about?: Signal<About>;
  /** What becomes of the rows of a page. */
  read?(rows: Row[]): T[];
  /** Names a row. One that has moved to a later page meanwhile stands where it stood. */
  id?: keyof T;
}

/**
 * Loads the first page at once and the others as they are wanted, one at a time. A page that came with fewer rows than
 * `size` is the last, and so is an answer without any.
 */
export function pages<Row, T = Row, About = true>(
  load: (page: number, about: About) => Observable<Row[] | undefined>,
  {
    size = 20,
    about = signal(true as About),
    read = (rows) => rows as unknown[] as T[],
    id,
  }: PageOptions<Row, T, About> = {},
): Pages<T> {
  const items = signal<T[]>([]);
  const state = signal<LoadingState>('loading');
  const hasMore = signal(true);
  let page = 0;
  let running = Subscription.EMPTY;

  const ask = () => {
    state.set('loading');
    running = load(page, about()).subscribe({
      next: (rows = []) => {
        page++;
        items.update((all) => [
          ...all,
          ...read(rows).filter((row) => !id || !all.some((one) => one[id] === row[id])),
        ]);
        hasMore.set(rowsThatCame(rows) >= size);
        state.set('there');
      },
      error: (error) => {
        console.warn('A page did not load.', loggable(error));
        state.set('failed');
      },
    });
  };
  const more = () => {
    if (state() !== 'loading' && hasMore()) ask();
  };

  const destroyRef = inject(DestroyRef);
  destroyRef.onDestroy(() => running.unsubscribe());
  toObservable(about)
    .pipe(takeUntilDestroyed(destroyRef))
    .subscribe(() => {
      running.unsubscribe();
      items.set([]);
      hasMore.set(true);
      page = 0;
      ask();
    });
  merge(reconnected$, missedInView())
    .pipe(
      filter(() => state() === 'failed'),
      takeUntilDestroyed(destroyRef),
    )
    .subscribe(more);
  return {
    items: items.asReadonly(),
    state: state.asReadonly(),
    hasMore: hasMore.asReadonly(),
    more,
  };
}

/** A list that comes whole, to be shown page by page. */
export function inPages<T, About>(read: (about: About) => Observable<T[]>, size = 20) {
  let whole: Observable<T[]>;
  return (page: number, about: About): Observable<T[]> => {
    if (!page) whole = read(about).pipe(shareReplay(1));
    return whole.pipe(map((all) => all.slice(page * size, (page + 1) * size)));
  };
}
