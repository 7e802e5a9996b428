import { Routes } from '@angular/router';
import { infoRoutes } from './info/info.routes';
import { shellRoutes, unknownRoute } from './shell/shell.routes';
import { updateRoutes } from './shell/update/update.routes';
import { signInRoutes } from './sign-in/sign-in.routes';

export const routes: Routes = [
  ...shellRoutes,
  ...signInRoutes,
  ...updateRoutes,
  ...infoRoutes,
  ...unknownRoute,
];
