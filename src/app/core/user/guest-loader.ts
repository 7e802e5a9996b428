import { InjectionToken, inject } from '@angular/core';
import { Edition } from '../edition';
import { BaseUserLoader } from './base-user-loader';
import { ChinaUserLoader } from './china-user-loader';
import { UserLoader } from './user-loader';

/** The loader of the running edition, for what both have in common. */
export const guestLoader = new InjectionToken<BaseUserLoader>('guestLoader', {
  factory: () => (inject(Edition).is('china') ? inject(ChinaUserLoader) : inject(UserLoader)),
});
