/*
 * Spreads the routes that twin makes for two pages, each imported when its loader runs.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const homeRoutes: Routes = [
  ...twin('singers', () => import('./singers/singers.page').then((m) => m.SingersPage)),
  ...twin('rate-modal', () => import('./rate-modal/rate-modal.page').then((m) => m.RateModalPage)),
];
