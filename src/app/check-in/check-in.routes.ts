/*
 * Maps the check-in addresses to their pages, whose code is imported on demand instead of together
 * with this table.
 */
import { Routes } from '@angular/router';

export const checkInRoutes: Routes = [
  { path: 'landing', loadComponent: () => import('./landing/landing.page').then((m) => m.LandingPage) },
  {
    path: 'china-landing',
    loadComponent: () => import('./landing/china-landing.page').then((m) => m.ChinaLandingPage),
  },
  { path: 'status', loadComponent: () => import('./status/status.page').then((m) => m.StatusPage) },
];
