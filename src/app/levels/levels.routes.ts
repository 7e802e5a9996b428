/*
 * Maps the addresses of the level, badge, leaderboard, campaign and referral pages to their
 * components. Each page is behind an import(), so its code is fetched when the loader runs. The
 * result of twin is spread, as it is a list.
 */
import { Routes } from '@angular/router';
import { notByAddress } from '../core/navigation/not-by-address';
import { twin } from '../core/navigation/twin';

/**
 * Shared by two addresses, 'leaderboard' and 'leaderboard2', which lead to the same page.
 */
const leaderboard = () => import('./leaderboard/leaderboard.page').then((m) => m.LeaderboardPage);

/**
 * The names given to notByAddress are inputs of the page in question: the leaderboard of a
 * campaign has no tnc, so it lists the picture alone.
 */
export const levelsRoutes: Routes = [
  ...twin('sing-level', () => import('./sing-level/sing-level.page').then((m) => m.SingLevelPage)),
  ...twin('leaderboard-popup', () =>
    import('./leaderboard-popup/leaderboard-popup.page').then((m) => m.LeaderboardPopupPage),
  ),
  ...twin('badge', () => import('./badge/badge.page').then((m) => m.BadgePage)),
  ...twin('badge-detail', () => import('./badge-detail/badge-detail.page').then((m) => m.BadgeDetailPage)),
  ...twin('leaderboard', leaderboard),
  ...twin('leaderboard2', leaderboard),
  ...twin('event-abouot', () =>
    import('./event-abouot/event-abouot.page').then((m) => m.EventAbouotPage),
  ).map(notByAddress('picture', 'tnc')),
  ...twin('event-leaderboard', () =>
    import('./event-leaderboard/event-leaderboard.page').then((m) => m.EventLeaderboardPage),
  ).map(notByAddress('picture')),
  ...twin('user-level', () => import('./user-level/user-level.page').then((m) => m.UserLevelPage)),
  ...twin('referral', () => import('./referral/referral.page').then((m) => m.ReferralPage)),
];
