/*
 * Lists the routes of the pages about people, each built by twin from a path and a loader. The
 * imports stand inside functions, so a page's code is fetched when its loader is called and not
 * along with this list. What twin returns is spread, as one call may yield several routes.
 */
import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

/**
 * Other code opens pages by these names, as the profile page does with 'chatreport', so a path
 * cannot be renamed here alone.
 */
export const peopleRoutes: Routes = [
  ...twin('blocked-users', () =>
    import('./blocked-users/blocked-users.page').then((m) => m.BlockedUsersPage),
  ),
  ...twin('chat-notification', () =>
    import('./chat-notification/chat-notification.page').then((m) => m.ChatNotificationPage),
  ),
  ...twin('chatreport', () => import('./chatreport/chatreport.page').then((m) => m.ChatreportPage)),
  ...twin('explore', () => import('./explore/explore.page').then((m) => m.ExplorePage)),
  ...twin('explore-people', () =>
    import('./explore-people/explore-people.page').then((m) => m.ExplorePeoplePage),
  ),
  ...twin('explore-people2', () =>
    import('./explore-people2/explore-people2.page').then((m) => m.ExplorePeople2Page),
  ),
  ...twin('friendship-trigger', () =>
    import('./friendship-trigger/friendship-trigger.page').then((m) => m.FriendshipTriggerPage),
  ),
  ...twin('friendship-list', () =>
    import('./friendship-list/friendship-list.page').then((m) => m.FriendshipListPage),
  ),
  ...twin('friendship-list-details', () =>
    import('./friendship-list-details/friendship-list-details.page').then((m) => m.FriendshipListDetailsPage),
  ),
  ...twin('nearby-list', () => import('./nearby-list/nearby-list.page').then((m) => m.NearbyListPage)),
  ...twin('userlist', () => import('./userlist/userlist.page').then((m) => m.UserlistPage)),
];
