import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const giftsRoutes: Routes = [
  ...twin('gift', () => import('./gift/gift.page').then((m) => m.GiftPage)),
  {
    path: 'p2p-player',
    loadComponent: () => import('../shared/gifts/p2p/p2p-player.page').then((m) => m.P2pPlayerPage),
  },
];
