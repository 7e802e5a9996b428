/*
 * Ties the paths of the live pages to components that are fetched when first visited. The claw
 * machine stands outside `atOutlet`; the other four pages are handed through it, and `djboss`
 * alone goes without `twin`.
 */
import { Routes } from '@angular/router';
import { atOutlet } from '../core/navigation/at-outlet';
import { twin } from '../core/navigation/twin';

export const liveRoutes: Routes = [
  ...twin('claw-machine', () => import('./claw-machine/claw-machine.page').then((m) => m.ClawMachinePage)),
  ...atOutlet(
    ...twin('onstage', () => import('./onstage/onstage.page').then((m) => m.OnstagePage)),
    { path: 'djboss', loadComponent: () => import('./djboss/djboss.page').then((m) => m.DjbossPage) },
    ...twin('home-singing', () => import('./home-singing/home-singing.page').then((m) => m.HomeSingingPage)),
    ...twin('live-stream', () => import('./live-stream/live-stream.page').then((m) => m.LiveStreamPage)),
  ),
];
