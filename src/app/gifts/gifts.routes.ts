import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const giftsRoutes: Routes = [
  ...twin('gift', () => import('./gift/gift.page').then((m) => m.GiftPage)),
];
