/*
 * Maps the paths of the info area to their pages, each behind a dynamic import. Most go through
 * `twin`, which returns a list of routes and is therefore spread into the table.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * Serves two paths. The refund policy differs only by the `type` in its route data, which is set
 * on a copy of each route and would replace data already there.
 */
const terms = () => import('../shared/terms/terms.page').then((m) => m.TermsPage);
/**
 * Shared by the paired article routes and the single `feature-inner-html` path at the end.
 */
const article = () => import('./news-inner-html/news-inner-html.page').then((m) => m.NewsInnerHTMLPage);

export const infoRoutes: Routes = [
  ...twin('terms', terms),
  ...twin('refundpolicy', terms).map((route) => ({ ...route, data: { type: 'refundpolicy' } })),
  ...twin('tutorial', () => import('./tutorial/tutorial.page').then((m) => m.TutorialPage)),
  ...twin('ads', () => import('./ads/ads.page').then((m) => m.AdsPage)),
  ...twin('news-inner-html', article),
  ...twin('terms2', () => import('../shared/terms/terms2.page').then((m) => m.Terms2Page)),
  ...twin('tnc', () => import('./tnc/tnc.page').then((m) => m.TncPage)),
  ...twin('concert-info', () => import('./concert-info/concert-info.page').then((m) => m.ConcertInfoPage)),
  ...twin('welcome-gift', () => import('../shared/rewards/welcome-gift').then((m) => m.WelcomeGift)),
  ...twin('address-list', () => import('./address-list/address-list.page').then((m) => m.AddressListPage)),
  ...twin('address-edit', () => import('./address-edit/address-edit.page').then((m) => m.AddressEditPage)),
  ...twin('code-enter', () => import('./code-enter/code-enter.page').then((m) => m.CodeEnterPage)),
  { path: 'feature-inner-html', loadComponent: article },
];
