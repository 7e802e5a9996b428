/*
 * Maps the chat addresses to pages whose code is loaded only when a guest goes there. Four
 * addresses share the conversation page; the others are registered through twin.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * One loader serves four routes, so they all show the same component.
 */
const room = () => import('./chat-detail2/chat-detail2.page').then((m) => m.ChatDetail2Page);

/**
 * ChatList.isOnScreen recognises a conversation by a path that begins with chat-detail or
 * china-chat-detail, and reads the id from the second segment or the id query. Renamed paths must
 * keep to that.
 */
export const chatRoutes: Routes = [
  { path: 'chat-detail2', loadComponent: room },
  { path: 'china-chat-detail2/:id', loadComponent: room },
  // As the profile and the result pages know them.
  { path: 'chat-detail/:id', loadComponent: room },
  { path: 'china-chat-detail/:id', loadComponent: room },
  ...twin('chatinfo', () => import('./chatinfo/chatinfo.page').then((m) => m.ChatinfoPage)),
  ...twin('globalchat-detail2', () =>
    import('./globalchat-detail2/globalchat-detail2.page').then((m) => m.GlobalchatDetail2Page),
  ),
  ...twin('globalchatinfo', () =>
    import('./globalchatinfo/globalchatinfo.page').then((m) => m.GlobalchatinfoPage),
  ),
  ...twin('globalchat-detail', () =>
    import('./globalchat-detail/globalchat-detail.page').then((m) => m.GlobalchatDetailPage),
  ),
  ...twin('sendmessage', () => import('./sendmessage/sendmessage.page').then((m) => m.SendmessagePage)),
];
