import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const supportRoutes: Routes = [
  ...twin('supticket', () => import('./supticket/supticket.page').then((m) => m.SupticketPage)),
  ...twin('supticket-chatroom', () =>
    import('./supticket-chatroom/supticket-chatroom.page').then((m) => m.SupticketChatroomPage),
  ),
  ...twin('customersupport', () =>
    import('./customersupport/customersupport.page').then((m) => m.CustomersupportPage),
  ),
];
