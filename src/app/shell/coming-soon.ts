import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { Dialogs } from '../core/overlays/dialogs';

/** For an address that no page has: says so, and leaves the page as it is. */
export const comingSoon: CanActivateFn = () => {
  const router = inject(Router);
  void inject(Dialogs).message({ icon: 'info', title: 'swal.Coming Soon' });
  return router.navigated ? false : router.parseUrl('/');
};
