/*
 * Ties the address of each party page to its component, which is imported when the route is first
 * visited and so stays out of the code that holds this table. The paths take no parameters, and no
 * guards are set here. Angular compares whole segments, so "china-roompackage" does not catch
 * "china-roompackagedetail" and the order of the entries is free.
 */
import { Routes } from '@angular/router';

/** Parties are the China edition's. */
export const partyRoutes: Routes = [
  {
    path: 'china-roomlist',
    // The class is picked from the module by name, so renaming a page means changing its entry
    // here as well.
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
    // Reached without a `karvio`, this page marks no outlet.
    loadComponent: () => import('./countries/countries.page').then((m) => m.ChinaCountriesPage),
  },
  {
    path: 'china-room-select-list',
    loadComponent: () =>
      import('./room-select-list/room-select-list.page').then((m) => m.ChinaRoomSelectListPage),
  },
  {
    path: 'china-room-edit',
    loadComponent: () => import('./room-edit/room-edit.page').then((m) => m.ChinaRoomEditPage),
  },
  {
    path: 'china-roomcreate',
    loadComponent: () => import('./roomcreate/roomcreate.page').then((m) => m.ChinaRoomcreatePage),
  },
  {
    path: 'china-roompackage',
    loadComponent: () => import('./roompackage/roompackage.page').then((m) => m.ChinaRoompackagePage),
  },
  {
    path: 'china-roompackagedetail',
    loadComponent: () =>
      import('./roompackagedetail/roompackagedetail.page').then((m) => m.ChinaRoompackagedetailPage),
  },
  {
    path: 'china-roomsurprise',
    loadComponent: () => import('./roomsurprise/roomsurprise.page').then((m) => m.ChinaRoomsurprisePage),
  },
];
