import { Routes } from '@angular/router';

export const signInRoutes: Routes = [
  { path: 'form', loadComponent: () => import('./form/form.page').then((m) => m.FormPage) },
  {
    path: 'login-new',
    loadComponent: () => import('./login-new/login-new.page').then((m) => m.LoginNewPage),
  },
  {
    path: 'login-page',
    loadComponent: () => import('./login-page/login-page.page').then((m) => m.LoginPagePage),
  },
  {
    path: 'login-signup',
    loadComponent: () => import('./login-signup/login-signup.page').then((m) => m.LoginSignupPage),
  },
  {
    path: 'guest-bind',
    loadComponent: () => import('./guest-bind/guest-bind.page').then((m) => m.GuestBindPage),
  },
];
