import { Routes } from '@angular/router';
import { signInRoutes } from './sign-in/sign-in.routes';

export const routes: Routes = [...signInRoutes, { path: '', pathMatch: 'full', redirectTo: 'form' }];
