/*
 * Lays out the tabs of both editions as two trees of the same shape, each behind the `whenKnown`
 * guard and with an empty path that leads to its home page. The shells and the home pages differ;
 * the other pages share the loaders above the list.
 */
import { Routes } from '@angular/router';
import { atOutlet, whenKnown } from '../../core/navigation/at-outlet';

const profile = () => import('../../profile/profile/profile.page').then((m) => m.Profile2Page);
const earn = () => import('../../sing-and-earn/singearn/singearn.page').then((m) => m.SingearnPage);

const market = () => import('../../market/marketplace2/marketplace2.page').then((m) => m.Marketplace2Page);

const chats = () => import('../../chat/chat/chat.page').then((m) => m.ChatPage);

/**
 * The paths are used by name elsewhere: `TabsPage` gives them to the bar, and `VisitPreloading`
 * lists some of them and tells the editions apart by whether a path starts with "china". A path
 * renamed here has to be renamed there as well.
 */
export const tabRoutes: Routes = [
  {
    path: 'tabs',
    loadComponent: () => import('./tabs.page').then((m) => m.TabsPage),
    canActivate: [whenKnown],
    children: [
      ...atOutlet({
        path: 'home',
        loadComponent: () => import('../../home/home/home.page').then((m) => m.Home2Page),
      }),
      { path: 'singearn', loadComponent: earn },
      { path: 'chat', loadComponent: chats },
      { path: 'profile', loadComponent: profile },
      { path: 'marketplace', loadComponent: market },
      { path: '', pathMatch: 'full', redirectTo: 'home' },
    ],
  },
  {
    path: 'china-tabs',
    loadComponent: () => import('./china-tabs.page').then((m) => m.ChinaTabsPage),
    canActivate: [whenKnown],
    children: [
      ...atOutlet({
        path: 'china-home',
        loadComponent: () => import('../../home/home/china-home.page').then((m) => m.ChinaHome2Page),
      }),
      { path: 'china-marketplace', loadComponent: market },
      { path: 'china-singearn', loadComponent: earn },
      { path: 'china-chat', loadComponent: chats },
      { path: 'china-profile', loadComponent: profile },
      { path: '', pathMatch: 'full', redirectTo: 'china-home' },
    ],
  },
];
