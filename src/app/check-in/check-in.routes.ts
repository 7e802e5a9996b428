import { Routes } from '@angular/router';
import { LandingPage } from './landing/landing.page';

/** The page to which a launch with a session leads comes with the first script, in one piece. */
export const checkInRoutes: Routes = [
  { path: 'landing', component: LandingPage },
  {
    path: 'china-landing',
    loadComponent: () => import('./landing/china-landing.page').then((m) => m.ChinaLandingPage),
  },
  { path: 'status', loadComponent: () => import('./status/status.page').then((m) => m.StatusPage) },
];
