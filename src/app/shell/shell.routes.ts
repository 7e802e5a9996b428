import { Routes } from '@angular/router';
import { comingSoon } from './coming-soon';
import { LoginLandingPage } from './login-landing/login-landing.page';

/** The page on which the app opens. It comes with the first script: nothing is on the screen before it. */
export const shellRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'login-landing' },
  { path: 'login-landing', component: LoginLandingPage },
  { path: 'china/login-landing', component: LoginLandingPage },
];

/** Stands after all other routes. */
export const unknownRoute: Routes = [{ path: '**', canActivate: [comingSoon], children: [] }];
