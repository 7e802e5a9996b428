import { Routes } from '@angular/router';
import { checkInRoutes } from './check-in/check-in.routes';
import { infoRoutes } from './info/info.routes';
import { shellRoutes, unknownRoute } from './shell/shell.routes';
import { updateRoutes } from './shell/update/update.routes';
import { signInRoutes } from './sign-in/sign-in.routes';

export const routes: Routes = [
  ...shellRoutes,
  ...signInRoutes,
  ...checkInRoutes,
  ...updateRoutes,
  ...infoRoutes,
  ...unknownRoute,
];
