import { Routes } from '@angular/router';

export const routes: Routes = [
  { path: 'form', loadComponent: () => import('./sign-in/form/form.page').then((m) => m.FormPage) },
  { path: '', pathMatch: 'full', redirectTo: 'form' },
];
