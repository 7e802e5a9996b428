import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const resultsRoutes: Routes = [
  ...twin('history-perform', () =>
    import('./history-perform/history-perform.page').then((m) => m.HistoryPerformPage),
  ),
];
