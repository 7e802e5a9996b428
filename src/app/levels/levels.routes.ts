import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const levelsRoutes: Routes = [
  ...twin('sing-level', () => import('./sing-level/sing-level.page').then((m) => m.SingLevelPage)),
  ...twin('leaderboard-popup', () =>
    import('./leaderboard-popup/leaderboard-popup.page').then((m) => m.LeaderboardPopupPage),
  ),
  ...twin('badge', () => import('./badge/badge.page').then((m) => m.BadgePage)),
  ...twin('badge-detail', () => import('./badge-detail/badge-detail.page').then((m) => m.BadgeDetailPage)),
];
