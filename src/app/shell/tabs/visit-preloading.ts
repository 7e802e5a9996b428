import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, PreloadingStrategy, Route, Router } from '@angular/router';
import {
  EMPTY,
  Observable,
  catchError,
  concatMap,
  defer,
  filter,
  first,
  lastValueFrom,
  map,
  timer,
} from 'rxjs';
import { Edition } from '../../core/edition';

/** By page: the routes that come next, for which nobody should wait, or need the network. */
const behind: Record<string, string[]> = {
  '/landing': ['tabs', 'home'],
  '/china-landing': ['china-tabs', 'china-home'],
  '/tabs/home': ['song-list', 'song-queue2'],
  '/china-tabs/china-home': ['china-song-list', 'china-song-queue2'],
};

/** The page's own pictures and lists come first. */
const pauseMs = 1000;
/** Between two of the other pages: a tap goes before them. */
const breathMs = 150;

/** Fetches Home while the guest chooses the outlet, there the way to a song, and then all other pages, one by one. */
@Injectable({ providedIn: 'root' })
export class VisitPreloading implements PreloadingStrategy {
  private readonly edition = inject(Edition);
  /** The router would write its address anew for each of the routes. */
  private readonly page = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects: url }) => url.split('?')[0]),
    ),
    { initialValue: '' },
  );
  private others?: Promise<unknown>;

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const page = this.page();
    const later = (ms: number, isDue = () => true) =>
      timer(ms, pauseMs).pipe(
        first(isDue),
        concatMap(load),
        // The page is fetched when it is opened.
        catchError(() => EMPTY),
      );
    if (behind[page]?.includes(path)) return later(pauseMs);
    const isOurs = path.startsWith('china') === this.edition.is('china');
    if (page !== `/${this.edition.tab('home')}` || !isOurs) return EMPTY;
    return defer(() => {
      const former = this.others ?? lastValueFrom(timer(3 * pauseMs));
      // Elsewhere the guest needs the phone for what they are doing.
      const next = later(breathMs, () => this.page() === page);
      return (this.others = former.then(() => lastValueFrom(next, { defaultValue: null })));
    });
  }
}
