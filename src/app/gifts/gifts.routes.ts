import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

const whoToSupport = () => import('./gift-select/gift-select.page').then((m) => m.GiftSelectPage);

export const giftsRoutes: Routes = [
  ...twin('gift-select', whoToSupport),
  ...twin('singers-gift', whoToSupport),
  ...twin('gift', () => import('./gift/gift.page').then((m) => m.GiftPage)),
];
