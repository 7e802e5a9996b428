import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const peopleRoutes: Routes = [
  ...twin('blocked-users', () =>
    import('./blocked-users/blocked-users.page').then((m) => m.BlockedUsersPage),
  ),
  ...twin('chat-notification', () =>
    import('./chat-notification/chat-notification.page').then((m) => m.ChatNotificationPage),
  ),
  ...twin('chatreport', () => import('./chatreport/chatreport.page').then((m) => m.ChatreportPage)),
];
