import { Routes } from '@angular/router';

export const signInRoutes: Routes = [
  { path: 'form', loadComponent: () => import('./form/form.page').then((m) => m.FormPage) },
];
