/*
 * Maps the paths of the results pages to components that are imported only when a route is first
 * needed. Entries made by twin are spread into the list, because that helper returns a list of
 * routes and not a single one. Pages such as MyRecordsPage hand the same path names to Places.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const resultsRoutes: Routes = [
  ...twin('history-perform', () =>
    import('./history-perform/history-perform.page').then((m) => m.HistoryPerformPage),
  ),
  {
    path: 'history-list',
    loadComponent: () => import('./history-list/history-list.page').then((m) => m.HistoryListPage),
  },
  {
    path: 'song-history',
    loadComponent: () => import('./song-history/song-history.page').then((m) => m.SongHistoryPage),
  },
  {
    path: 'my-records',
    loadComponent: () => import('./my-records/my-records.page').then((m) => m.MyRecordsPage),
  },
  ...twin('earning', () => import('./earning/earning.page').then((m) => m.EarningPage)),
  ...twin('resultdetails2', () =>
    import('./resultdetails2/resultdetails2.page').then((m) => m.Resultdetails2Page),
  ),
  { path: 'wrapped', loadComponent: () => import('./wrapped/wrapped.page').then((m) => m.WrappedPage) },
  {
    path: 'reward-list',
    loadComponent: () => import('./reward-list/reward-list.page').then((m) => m.RewardListPage),
  },
];
