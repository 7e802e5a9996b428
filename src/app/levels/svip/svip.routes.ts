/*
 * Maps the addresses for the top-up level, milestone and leaderboard to pages whose code is
 * fetched when their loader runs.
 */
import { Routes } from '@angular/router';
import { twin } from '../../core/navigation/twin';

export const svipRoutes: Routes = [
  ...twin('topup-level', () => import('./topup-level/topup-level.page').then((m) => m.TopupLevelPage)),
  ...twin('topup-milestone', () =>
    import('./topup-milestone/topup-milestone.page').then((m) => m.TopupMilestonePage),
  ),
  ...twin('topup-leaderboard', () =>
    import('./topup-leaderboard/topup-leaderboard.page').then((m) => m.TopupLeaderboardPage),
  ),
];
