import { Routes } from '@angular/router';

export const bookingRoutes: Routes = [
  {
    path: 'song-queue2',
    loadComponent: () => import('./song-queue2/song-queue2.page').then((m) => m.SongQueue2Page),
  },
  {
    path: 'china-song-queue2',
    loadComponent: () => import('./song-queue2/china-song-queue2.page').then((m) => m.ChinaSongQueue2Page),
  },
];
