/*
 * Maps the guild addresses to pages whose code is fetched on first use. Five pages are children of
 * china-tabs2 and show inside its tabs, with the details as the default; the others stand alone
 * and do not get the GuildStanding that the tabs page provides. Some short addresses redirect into
 * the tabs, so callers may leave out the china-tabs2 part for those.
 */
import { Routes } from '@angular/router';

/** Guilds are the China edition's. */
export const guildRoutes: Routes = [
  {
    path: 'china-tabs2',
    // Its children render in the tabs of this page, so the page and its GuildStanding are shared
    // while the guest changes between them.
    loadComponent: () => import('./tabs2/tabs2.page').then((m) => m.ChinaTabs2Page),
    children: [
      {
        path: 'china-guild-details',
        // The tabs page names its children by these same paths and sends outsiders to this one, so
        // a renamed path has to change in both places.
        loadComponent: () =>
          import('./guild-details/guild-details.page').then((m) => m.ChinaGuildDetailsPage),
      },
      {
        path: 'china-guild-members',
        loadComponent: () =>
          import('./guild-members/guild-members.page').then((m) => m.ChinaGuildMembersPage),
      },
      {
        path: 'china-guild-announcement',
        // This table has no short redirect for the notices, nor for the score below: both need the
        // full address with china-tabs2 in front.
        loadComponent: () =>
          import('./guild-announcement/guild-announcement.page').then((m) => m.ChinaGuildAnnouncementPage),
      },
      {
        path: 'china-guild-milestone',
        loadComponent: () =>
          import('./guild-milestone/guild-milestone.page').then((m) => m.ChinaGuildMilestonePage),
      },
      {
        path: 'china-guild-score',
        loadComponent: () => import('./guild-score/guild-score.page').then((m) => m.ChinaGuildScorePage),
      },
      { path: '', pathMatch: 'full', redirectTo: 'china-guild-details' },
    ],
  },
  { path: 'china-guild-details', redirectTo: 'china-tabs2/china-guild-details' },
  // The chat is held in the public rooms, and opened from the guild's own page.
  { path: 'china-guild-chat', redirectTo: 'china-tabs2/china-guild-details' },
  { path: 'china-guild-members', redirectTo: 'china-tabs2/china-guild-members' },
  { path: 'china-guild-milestone', redirectTo: 'china-tabs2/china-guild-milestone' },
  {
    path: 'china-guild-members-requests',
    // The redirect for china-guild-members above does not catch this address. The router compares
    // whole segments between slashes, not the beginnings of words.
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
    path: 'china-guild-details-edit',
    loadComponent: () =>
      import('./guild-details-edit/guild-details-edit.page').then((m) => m.ChinaGuildDetailsEditPage),
  },
  {
    path: 'china-guild-announcement-create',
    loadComponent: () =>
      import('./guild-announcement-create/guild-announcement-create.page').then(
        (m) => m.ChinaGuildAnnouncementCreatePage,
      ),
  },
  {
    path: 'china-guild-announcement-details',
    loadComponent: () =>
      import('./guild-announcement-details/guild-announcement-details.page').then(
        (m) => m.ChinaGuildAnnouncementDetailsPage,
      ),
  },
  {
    path: 'china-guild-details-level',
    loadComponent: () =>
      import('./guild-details-level/guild-details-level.page').then((m) => m.ChinaGuildDetailsLevelPage),
  },
  {
    path: 'china-guild-details-levelup',
    // A different page from china-guild-levelup below, in spite of the similar path; each loads
    // its own component.
    loadComponent: () =>
      import('./guild-details-levelup/guild-details-levelup.page').then(
        (m) => m.ChinaGuildDetailsLevelupPage,
      ),
  },
  {
    path: 'china-guild-levelup',
    loadComponent: () => import('./guild-levelup/guild-levelup.page').then((m) => m.ChinaGuildLevelupPage),
  },
  {
    path: 'china-guild-levels',
    loadComponent: () => import('./guild-levels/guild-levels.page').then((m) => m.ChinaGuildLevelsPage),
  },
  {
    path: 'china-guild-score-activty',
    // Segments are compared letter by letter, so links must spell the path exactly as it stands
    // here.
    loadComponent: () =>
      import('./guild-score-activty/guild-score-activty.page').then((m) => m.ChinaGuildScoreActivtyPage),
  },
  {
    path: 'china-guild-bonus',
    // The tabs page comes here with a waiting reward as the id parameter.
    loadComponent: () => import('./guild-bonus/guild-bonus.page').then((m) => m.ChinaGuildBonusPage),
  },
  {
    path: 'china-guild-leaderboard',
    // LevelUp navigates to this path from its footer.
    loadComponent: () =>
      import('./guild-leaderboard/guild-leaderboard.page').then((m) => m.ChinaGuildLeaderboardPage),
  },
  {
    path: 'china-guild-milestone-details',
    loadComponent: () =>
      import('./guild-milestone-details/guild-milestone-details.page').then(
        (m) => m.ChinaGuildMilestoneDetailsPage,
      ),
  },
  {
    path: 'china-guild-theme',
    // After a purchase this page returns to china-tabs2/china-guild-milestone, so it depends on
    // that child path above.
    loadComponent: () => import('./guild-theme/guild-theme.page').then((m) => m.ChinaGuildThemePage),
  },
  {
    path: 'china-guild-theme-status',
    loadComponent: () =>
      import('./guild-theme-status/guild-theme-status.page').then((m) => m.ChinaGuildThemeStatusPage),
  },
  {
    path: 'china-guild-report',
    // The one entry that borrows its page from outside the guild folder; a change to that page
    // shows here too.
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
];
