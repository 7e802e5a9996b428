/*
 * Maps the addresses of the gift pages to components that are loaded on the first visit. One group
 * is wrapped by atOutlet, and the rest stand outside it. Where both editions share a component,
 * twin takes the path and one loader; where the China page has a component of its own, both routes
 * are written out.
 */
import { Routes } from '@angular/router';
import { atOutlet } from '../core/navigation/at-outlet';
import { twin } from '../core/navigation/twin';

const whoToSupport = () => import('./gift-select/gift-select.page').then((m) => m.GiftSelectPage);

/**
 * The redirects match whole segments, so the one for gifts does not catch gifts2.
 */
export const giftsRoutes: Routes = [
  { path: 'gifts', redirectTo: 'gift' },
  { path: 'china-gifts', redirectTo: 'china-gift' },
  ...atOutlet(
    ...twin('gift-select', whoToSupport),
    ...twin('singers-gift', whoToSupport),
    ...twin('gift', () => import('./gift/gift.page').then((m) => m.GiftPage)),
    ...twin('gifts2', () => import('./gifts2/gifts2.page').then((m) => m.Gifts2Page)),
    { path: 'beer2', loadComponent: () => import('./beer2/beer2.page').then((m) => m.Beer2Page) },
    {
      path: 'china-beer2',
      // Not a twin: this address loads another component than beer2 does.
      loadComponent: () => import('./beer2/china-beer2.page').then((m) => m.ChinaBeer2Page),
    },
  ),
  { path: 'gallery', loadComponent: () => import('./gallery/gallery.page').then((m) => m.GalleryPage) },
  {
    path: 'china-gallery',
    loadComponent: () => import('./gallery/china-gallery.page').then((m) => m.ChinaGalleryPage),
  },
  ...twin('gallery-detail', () =>
    import('./gallery-detail/gallery-detail.page').then((m) => m.GalleryDetailPage),
  ),
  ...twin('gifts-confirm', () =>
    import('./gifts-confirm/gifts-confirm.page').then((m) => m.GiftsConfirmPage),
  ),
  {
    path: 'china-requestgift',
    loadComponent: () => import('./requestgift/requestgift.page').then((m) => m.ChinaRequestgiftPage),
  },
  ...twin('giftback', () => import('./giftback/giftback.page').then((m) => m.GiftbackPage)),
  {
    path: 'p2p-player',
    loadComponent: () => import('../shared/gifts/p2p/p2p-player.page').then((m) => m.P2pPlayerPage),
  },
];
