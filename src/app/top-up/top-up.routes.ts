/*
 * Lists the addresses of the top-up pages and imports each page's code through a function.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const topUpRoutes: Routes = [
  ...twin('package2', () => import('./package2/package2.page').then((m) => m.Package2Page)),
  ...twin('campaign-detail', () =>
    import('./campaign-detail/campaign-detail.page').then((m) => m.CampaignDetailPage),
  ),
  ...twin('campaign-package', () =>
    import('./campaign-package/campaign-package.page').then((m) => m.CampaignPackagePage),
  ),
  ...twin('topup', () => import('./topup/topup.page').then((m) => m.TopupPage)),
  {
    path: 'topup-success',
    // The path has no parameters, so the page's uid and invoiceid have to reach it another way,
    // such as the query. 'topup' does not catch this address, as the router compares whole
    // segments.
    loadComponent: () => import('./topup-success/topup-success.page').then((m) => m.TopupSuccessPage),
  },
  {
    path: 'china-topup-success',
    loadComponent: () =>
      import('./topup-success/china-topup-success.page').then((m) => m.ChinaTopupSuccessPage),
  },
];
