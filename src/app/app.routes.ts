import { Routes } from '@angular/router';
import { infoRoutes } from './info/info.routes';
import { updateRoutes } from './shell/update/update.routes';
import { signInRoutes } from './sign-in/sign-in.routes';

export const routes: Routes = [
  ...signInRoutes,
  ...updateRoutes,
  ...infoRoutes,
  { path: '', pathMatch: 'full', redirectTo: 'form' },
];
