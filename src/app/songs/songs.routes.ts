/*
 * Maps the paths of the song pages to components that load on demand, so the code of a page is
 * fetched when the router first needs it. The asksong routes stand outside atOutlet, while the
 * others go through it together as one argument list.
 */
import { Routes } from '@angular/router';
import { atOutlet } from '../core/navigation/at-outlet';
import { twin } from '../core/navigation/twin';

export const songsRoutes: Routes = [
  ...twin('asksong', () => import('./asksong/asksong.page').then((m) => m.AsksongPage)),
  ...atOutlet(
    {
      path: 'song-list',
      // The import resolves to the whole module, so the then step has to pick out the class that
      // the router shows.
      loadComponent: () => import('./song-list/song-list.page').then((m) => m.SongListPage),
    },
    {
      path: 'china-song-list',
      loadComponent: () => import('./song-list/china-song-list.page').then((m) => m.ChinaSongListPage),
    },
    {
      path: 'song-more',
      loadComponent: () => import('./song-more/song-more.page').then((m) => m.SongMorePage),
    },
    {
      path: 'china-song-more',
      loadComponent: () => import('./song-more/china-song-more.page').then((m) => m.ChinaSongMorePage),
    },
    ...twin('changesong', () => import('./changesong/changesong.page').then((m) => m.ChangesongPage)),
    ...twin('changesong-more', () =>
      import('./changesong-more/changesong-more.page').then((m) => m.ChangesongMorePage),
    ),
    {
      path: 'china-requestsong',
      loadComponent: () => import('./requestsong/china-requestsong.page').then((m) => m.ChinaRequestsongPage),
    },
  ),
];
