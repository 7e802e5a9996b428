import { Injectable, inject } from '@angular/core';
import { PreloadingStrategy, Route, Router } from '@angular/router';
import { EMPTY, Observable, switchMap, timer } from 'rxjs';

/** By the page at the outlet's door: the routes that lie behind it. */
const behind: Record<string, string[]> = {
  '/landing': ['tabs', 'home'],
  '/china-landing': ['china-tabs', 'china-home'],
};

/** The door's own pictures and lists come first. */
const pauseMs = 1000;

/** Fetches the first page of a visit while the guest chooses the outlet. */
@Injectable({ providedIn: 'root' })
export class VisitPreloading implements PreloadingStrategy {
  private readonly router = inject(Router);

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    return behind[this.router.url]?.includes(path) ? timer(pauseMs).pipe(switchMap(load)) : EMPTY;
  }
}
