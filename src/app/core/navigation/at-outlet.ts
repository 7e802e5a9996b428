import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { storedOutlet } from '../session/here';

const checkedIn: CanActivateFn = (_, { url }) =>
  !!storedOutlet.read() || inject(Router).parseUrl(url.startsWith('/china-') ? '/china-landing' : '/landing');

/** Pages of what goes on at an outlet. Who came by a link may be at none yet, and checks in first. */
export function atOutlet(...routes: Routes): Routes {
  return routes.map((route) => ({ ...route, canActivate: [checkedIn] }));
}
