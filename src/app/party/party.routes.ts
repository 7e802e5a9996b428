import { Routes } from '@angular/router';

/** Parties are the China edition's. */
export const partyRoutes: Routes = [
  {
    path: 'china-roomlist',
    loadComponent: () => import('./roomlist/roomlist.page').then((m) => m.ChinaRoomlistPage),
  },
  {
    path: 'china-roomupcoming',
    loadComponent: () => import('./roomupcoming/roomupcoming.page').then((m) => m.ChinaRoomupcomingPage),
  },
  {
    path: 'china-roominfo',
    loadComponent: () => import('./roominfo/roominfo.page').then((m) => m.ChinaRoominfoPage),
  },
  {
    path: 'china-roomdetail',
    loadComponent: () => import('./roomdetail/roomdetail.page').then((m) => m.ChinaRoomdetailPage),
  },
  {
    path: 'china-countries',
    loadComponent: () => import('./countries/countries.page').then((m) => m.ChinaCountriesPage),
  },
  {
    path: 'china-room-select-list',
    loadComponent: () =>
      import('./room-select-list/room-select-list.page').then((m) => m.ChinaRoomSelectListPage),
  },
];
