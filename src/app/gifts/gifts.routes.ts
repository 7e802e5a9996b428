import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const giftsRoutes: Routes = [
  ...twin('gift', () => import('./gift/gift.page').then((m) => m.GiftPage)),
  { path: 'gifts', redirectTo: 'gift' },
  { path: 'china-gifts', redirectTo: 'china-gift' },
  ...twin('gifts2', () => import('./gifts2/gifts2.page').then((m) => m.Gifts2Page)),
  ...twin('giftback', () => import('./giftback/giftback.page').then((m) => m.GiftbackPage)),
  {
    path: 'p2p-player',
    loadComponent: () => import('../shared/gifts/p2p/p2p-player.page').then((m) => m.P2pPlayerPage),
  },
];
