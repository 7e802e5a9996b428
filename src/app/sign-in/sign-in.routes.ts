/*
 * Maps the sign-in addresses to their pages. Apart from `login-new`, which is imported directly,
 * the pages are loaded when their route is first opened. The two sign-up routes pass a guard
 * first: an address without query parameters is answered with a `UrlTree`, which makes the router
 * go to that edition's sign-in instead.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { twin } from '../core/navigation/twin';
import { LoginNewPage } from './login-new/login-new.page';

/** Nobody signs up without a number that was verified before. */
const withPhoneNumber =
  (otherwise: string): CanActivateFn =>
  ({ queryParamMap }) =>
    queryParamMap.keys.length > 0 || inject(Router).parseUrl(otherwise);

/** The page to which a first launch leads comes with the first script, in one piece. */
export const signInRoutes: Routes = [
  {
    path: 'china-login',
    loadComponent: () => import('./china-login/china-login.page').then((m) => m.ChinaLoginPage),
  },
  { path: 'form', loadComponent: () => import('./form/form.page').then((m) => m.FormPage) },
  { path: 'login-new', component: LoginNewPage },
  {
    path: 'login-page',
    loadComponent: () => import('./login-page/login-page.page').then((m) => m.LoginPagePage),
  },
  {
    path: 'login-signup',
    loadComponent: () => import('./login-signup/login-signup.page').then((m) => m.LoginSignupPage),
  },
  { path: 'login', loadComponent: () => import('./login/login.page').then((m) => m.LoginPage) },
  {
    path: 'forgot-pass',
    loadComponent: () => import('./forgot-pass/forgot-pass.page').then((m) => m.ForgotPassPage),
  },
  {
    path: 'guest-bind',
    loadComponent: () => import('./guest-bind/guest-bind.page').then((m) => m.GuestBindPage),
  },
  {
    path: 'signup',
    canActivate: [withPhoneNumber('/login')],
    // The guard runs before this import, so a guest who is turned away does not load the page.
    // `/signup` alone leads to `/login`; with a query parameter it opens.
    loadComponent: () => import('./signup/signup.page').then((m) => m.SignupPage),
  },
  {
    path: 'china-signup',
    canActivate: [withPhoneNumber('/china-login')],
    // The same page as for `signup`. Only the address to which the guard falls back differs.
    loadComponent: () => import('./signup/signup.page').then((m) => m.SignupPage),
  },
  ...twin('register', () => import('./register/register.page').then((m) => m.RegisterPage)),
  ...twin('verification', () => import('./verification/verification.page').then((m) => m.VerificationPage)),
];
