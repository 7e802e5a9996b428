import { Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';

const terms = () => import('../shared/terms/terms.page').then((m) => m.TermsPage);

export const infoRoutes: Routes = [
  ...twin('terms', terms),
  ...twin('refundpolicy', terms).map((route) => ({ ...route, data: { type: 'refundpolicy' } })),
];
