import { Routes } from '@angular/router';

/** Guilds are the China edition's. */
export const guildRoutes: Routes = [
  {
    path: 'china-tabs2',
    loadComponent: () => import('./tabs2/tabs2.page').then((m) => m.ChinaTabs2Page),
    children: [
      {
        path: 'china-guild-details',
        loadComponent: () =>
          import('./guild-details/guild-details.page').then((m) => m.ChinaGuildDetailsPage),
      },
      {
        path: 'china-guild-members',
        loadComponent: () =>
          import('./guild-members/guild-members.page').then((m) => m.ChinaGuildMembersPage),
      },
      { path: '', pathMatch: 'full', redirectTo: 'china-guild-details' },
    ],
  },
  { path: 'china-guild-details', redirectTo: 'china-tabs2/china-guild-details' },
  { path: 'china-guild-members', redirectTo: 'china-tabs2/china-guild-members' },
  {
    path: 'china-guild-members-requests',
    loadComponent: () =>
      import('./guild-members-requests/guild-members-requests.page').then(
        (m) => m.ChinaGuildMembersRequestsPage,
      ),
  },
  {
    path: 'china-guild-members-info',
    loadComponent: () =>
      import('./guild-members-info/guild-members-info.page').then((m) => m.ChinaGuildMembersInfoPage),
  },
  {
    path: 'china-guild-report',
    loadComponent: () => import('../people/chatreport/chatreport.page').then((m) => m.ChatreportPage),
  },
  {
    path: 'china-guild-list',
    loadComponent: () => import('./guild-list/guild-list.page').then((m) => m.ChinaGuildListPage),
  },
  {
    path: 'china-guild-intro',
    loadComponent: () => import('./guild-intro/guild-intro.page').then((m) => m.ChinaGuildIntroPage),
  },
  {
    path: 'china-guild-joined',
    loadComponent: () => import('./guild-joined/guild-joined.page').then((m) => m.ChinaGuildJoinedPage),
  },
  {
    path: 'china-guild-chat',
    loadComponent: () => import('./guild-chat/guild-chat.page').then((m) => m.ChinaGuildChatPage),
  },
];
