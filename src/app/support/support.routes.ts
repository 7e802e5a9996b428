/*
 * Maps the paths for customer support, tickets and coaches to pages that load on demand. The
 * support and ticket pages go through twin, while the coach pages are plain routes.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * Pages name these paths as strings, such as angel-favourite in the coach list, so a renamed path
 * has to be changed there too.
 */
export const supportRoutes: Routes = [
  ...twin('supticket', () => import('./supticket/supticket.page').then((m) => m.SupticketPage)),
  ...twin('supticket-chatroom', () =>
    import('./supticket-chatroom/supticket-chatroom.page').then((m) => m.SupticketChatroomPage),
  ),
  ...twin('customersupport', () =>
    import('./customersupport/customersupport.page').then((m) => m.CustomersupportPage),
  ),
  {
    path: 'angel-list',
    loadComponent: () => import('./angel-list/angel-list.page').then((m) => m.AngelListPage),
  },
  {
    path: 'angel-favourite',
    loadComponent: () => import('./angel-favourite/angel-favourite.page').then((m) => m.AngelFavouritePage),
  },
  {
    path: 'angel-detail',
    loadComponent: () => import('./angel-detail/angel-detail.page').then((m) => m.AngelDetailPage),
  },
  {
    path: 'profile-angel',
    loadComponent: () => import('./profile-angel/profile-angel.page').then((m) => m.ProfileAngelPage),
  },
  {
    path: 'angel-appointment',
    loadComponent: () =>
      import('./angel-appointment/angel-appointment.page').then((m) => m.AngelAppointmentPage),
  },
];
