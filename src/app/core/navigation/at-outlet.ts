import { inject, injectAsync } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { storedOutlet } from '../session/here';

const checkedIn: CanActivateFn = (_, { url }) => {
  if (!storedOutlet.read())
    return inject(Router).parseUrl(url.startsWith('/china-') ? '/china-landing' : '/landing');
  const visit = injectAsync(() => import('../session/visit').then((m) => m.Visit));
  void visit().then((visit) => visit.begin());
  return true;
};

/**
 * Pages of what goes on at an outlet, which have what the outlet says of itself. Who came by a link may be at none yet,
 * and checks in first.
 */
export function atOutlet(...routes: Routes): Routes {
  return routes.map((route) => ({ ...route, canActivate: [checkedIn] }));
}
