import { Injectable, inject } from '@angular/core';
import { PreloadingStrategy, Route, Router } from '@angular/router';
import { EMPTY, Observable, switchMap, timer } from 'rxjs';

/** By page: the routes that come next, for which nobody should wait, or need the network. */
const behind: Record<string, string[]> = {
  '/landing': ['tabs', 'home'],
  '/china-landing': ['china-tabs', 'china-home'],
  '/tabs/home': ['song-list', 'song-queue2'],
  '/china-tabs/china-home': ['china-song-list', 'china-song-queue2'],
};

/** The page's own pictures and lists come first. */
const pauseMs = 1000;

/** Fetches Home while the guest chooses the outlet, and there the way to a song. */
@Injectable({ providedIn: 'root' })
export class VisitPreloading implements PreloadingStrategy {
  private readonly router = inject(Router);

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    return behind[this.router.url.split('?')[0]]?.includes(path)
      ? timer(pauseMs).pipe(switchMap(load))
      : EMPTY;
  }
}
