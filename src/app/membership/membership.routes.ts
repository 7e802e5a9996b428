/*
 * Maps the paths of the membership pages to standalone components that are imported lazily, so a
 * page's code is fetched when its path is first opened. Four pages are registered through twin,
 * whose result is spread into the list, and the others are plain entries. One path has no page of
 * its own and only redirects.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * The router compares whole path segments, so 'subscription' does not catch 'subscription-my' or
 * 'subscription-success', though it stands before them.
 */
export const membershipRoutes: Routes = [
  ...twin('my-subscribe', () => import('./my-subscribe/my-subscribe.page').then((m) => m.MySubscribePage)),
  ...twin('subscription-detail', () =>
    import('./subscription-detail/subscription-detail.page').then((m) => m.SubscriptionDetailPage),
  ),
  ...twin('my-subscription-detail', () =>
    import('./my-subscription-detail/my-subscription-detail.page').then((m) => m.MySubscriptionDetailPage),
  ),
  ...twin('svip-benefits', () =>
    import('./svip-benefits/svip-benefits.page').then((m) => m.SvipBenefitsPage),
  ),
  {
    path: 'subscription',
    loadComponent: () => import('./subscription/subscription.page').then((m) => m.SubscriptionPage),
  },
  // What the VIP cards of Home and the profile open.
  { path: 'membership2', redirectTo: 'subscription' },
  {
    path: 'china-subscription',
    loadComponent: () =>
      import('./subscription/china-subscription.page').then((m) => m.ChinaSubscriptionPage),
  },
  {
    path: 'subscription-my',
    loadComponent: () => import('./subscription-my/subscription-my.page').then((m) => m.SubscriptionMyPage),
  },
  {
    path: 'subscription-success',
    loadComponent: () =>
      import('./subscription-success/subscription-success.page').then((m) => m.SubscriptionSuccessPage),
  },
  {
    path: 'subscription-payment',
    loadComponent: () =>
      import('./subscription-payment/subscription-payment.page').then((m) => m.SubscriptionPaymentPage),
  },
];
