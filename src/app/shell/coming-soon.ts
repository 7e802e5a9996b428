import { inject, injectAsync } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';

/** For an address that no page has: says so, and leaves the page as it is. */
export const comingSoon: CanActivateFn = () => {
  const router = inject(Router);
  const dialogs = injectAsync(() => import('../core/overlays/dialogs').then((m) => m.Dialogs));
  void dialogs().then((open) => open.message({ icon: 'info', title: 'swal.Coming Soon' }));
  return router.navigated ? false : router.parseUrl('/');
};
