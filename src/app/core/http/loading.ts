import { DestroyRef, Signal, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  filter,
  merge,
  startWith,
  switchMap,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { reconnected$ } from '../../device/network';
import { missedInView } from '../missed';
import { loggable } from './api-reply';

export type LoadingState = 'loading' | 'failed' | 'there';

/** What a page loads, and how far that is. */
export interface Loading<T> {
  /** Stays while it is loaded again, and when that fails. */
  readonly value: Signal<T | undefined>;
  /** What is there may be nothing: an answer without data. */
  readonly state: Signal<LoadingState>;
  again(): void;
}

interface LoadingOptions {
  /** Loads it anew once something may have been missed. Not for what somebody types into. */
  staysCurrent?: boolean;
}

/**
 * Loads for as long as the page lives: anew when `about` changes, on `again`, and by itself after a failure, when the
 * network or the guest is back. Nothing is loaded while `about` is undefined.
 */
export function loading<T, About = true>(
  load: (about: About) => Observable<T>,
  about: Signal<About | undefined> = signal(true as About),
  { staysCurrent }: LoadingOptions = {},
): Loading<T> {
  const destroyRef = inject(DestroyRef);
  const value = signal<T | undefined>(undefined);
  const isThere = signal(false);
  const failed = signal(false);
  const wishes = new Subject<void>();
  const isBack$ = reconnected$.pipe(filter(() => failed()));
  const missed$ = missedInView().pipe(filter(() => failed() || (!!staysCurrent && isThere())));

  const work = (subject: About) =>
    merge(wishes, isBack$, missed$).pipe(
      startWith(undefined),
      tap(() => failed.set(false)),
      switchMap(() =>
        load(subject).pipe(
          throwIfEmpty(),
          catchError((error) => {
            console.warn('Something did not load.', loggable(error));
            failed.set(true);
            return EMPTY;
          }),
        ),
      ),
    );
  toObservable(about)
    .pipe(
      tap(() => {
        value.set(undefined);
        isThere.set(false);
        failed.set(false);
      }),
      switchMap((subject) => (subject === undefined ? EMPTY : work(subject))),
      takeUntilDestroyed(destroyRef),
    )
    .subscribe((loaded) => {
      value.set(loaded);
      isThere.set(true);
    });

  const state = computed(() => (isThere() ? 'there' : failed() ? 'failed' : 'loading'));
  return { value: value.asReadonly(), state, again: () => wishes.next() };
}
