import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

export const walletRoutes: Routes = [
  ...twin('qrscan', () => import('./qrscan/qrscan.page').then((m) => m.QrscanPage)),
];
