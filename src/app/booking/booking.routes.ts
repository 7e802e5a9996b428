/*
 * Lists the addresses of the booking pages. Each page comes by a dynamic import, so its code is
 * fetched when the route is first opened. The entries pass through atOutlet or twin.
 */
import { Routes } from '@angular/router';
import { atOutlet } from '../core/navigation/at-outlet';
import { twin } from '../core/navigation/twin';

export const bookingRoutes: Routes = [
  ...atOutlet(
    {
      path: 'song-queue2',
      loadComponent: () => import('./song-queue2/song-queue2.page').then((m) => m.SongQueue2Page),
    },
    {
      path: 'china-song-queue2',
      loadComponent: () => import('./song-queue2/china-song-queue2.page').then((m) => m.ChinaSongQueue2Page),
    },
    {
      path: 'song-queue',
      loadComponent: () => import('./song-queue/song-queue.page').then((m) => m.SongQueuePage),
    },
  ),
  ...twin('songrequest', () => import('./songrequest/songrequest.page').then((m) => m.SongrequestPage)),
  ...twin('song-report', () => import('./song-report/song-report.page').then((m) => m.SongReportPage)),
  {
    path: 'editqueue',
    // Stands outside both helpers, so whatever they add to a route does not apply here.
    loadComponent: () => import('./editqueue/editqueue.page').then((m) => m.EditqueuePage),
  },
];
