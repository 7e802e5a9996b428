import { inject, injectAsync } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { Observable, combineLatest, first, map, merge, tap, timer } from 'rxjs';
import { Edition } from '../edition';
import { storedOutlet } from '../session/here';

/** So long a page waits for whoever begins the visit with it. After a wait in vain, the next ones don't. */
const patienceMs = 5_000;
let isInVain = false;

const checkedIn: CanActivateFn = (_, { url }) => {
  if (!storedOutlet.read())
    return inject(Router).parseUrl(url.startsWith('/china-') ? '/china-landing' : '/landing');
  const visit = injectAsync(() => import('../session/visit').then((m) => m.Visit));
  void visit().then((visit) => visit.begin());
  return true;
};

/** A page that came up before it is known who is here, and where, would change its shape under the thumb. */
export function whenKnown(): Observable<boolean> {
  const { user, store } = inject(Edition);
  const known = combineLatest([user, store.countrySettings]).pipe(
    first((records) => records.every((record) => Object.keys(record).length > 0)),
    tap(() => (isInVain = false)),
  );
  const inVain = timer(isInVain ? 0 : patienceMs).pipe(tap(() => (isInVain = true)));
  return merge(known, inVain).pipe(
    first(),
    map(() => true),
  );
}

/**
 * Pages of what goes on at an outlet, which have what the outlet says of itself. Who came by a link may be at none yet,
 * and checks in first.
 */
export function atOutlet(...routes: Routes): Routes {
  return routes.map((route) => ({ ...route, canActivate: [checkedIn, whenKnown] }));
}
