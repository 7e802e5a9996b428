import { Routes } from '@angular/router';

export const signInRoutes: Routes = [
  { path: 'login', loadComponent: () => import('./login/login.page').then((m) => m.LoginPage) },
  {
    path: 'forgot-pass',
    loadComponent: () => import('./forgot-pass/forgot-pass.page').then((m) => m.ForgotPassPage),
  },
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
