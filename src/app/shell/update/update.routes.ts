/*
 * Gives each update page a path of its own and loads it separately.
 */
import { Routes } from '@angular/router';

export const updateRoutes: Routes = [
  { path: 'update', loadComponent: () => import('./update.page').then((m) => m.UpdatePage) },
  { path: 'china-update', loadComponent: () => import('./china-update.page').then((m) => m.ChinaUpdatePage) },
];
