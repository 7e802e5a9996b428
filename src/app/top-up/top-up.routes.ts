import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const topUpRoutes: Routes = [
  ...twin('package2', () => import('./package2/package2.page').then((m) => m.Package2Page)),
  {
    path: 'topup-success',
    loadComponent: () => import('./topup-success/topup-success.page').then((m) => m.TopupSuccessPage),
  },
  {
    path: 'china-topup-success',
    loadComponent: () =>
      import('./topup-success/china-topup-success.page').then((m) => m.ChinaTopupSuccessPage),
  },
];
