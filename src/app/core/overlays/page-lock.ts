/** All that can lie over a page and keep the guest from it. */
export const overlays = 'ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover';

/**
 * Behind an overlay the page is hidden from screen readers. The framework forgets to give it back when an overlay
 * closes while another is still moving out; this does, once the last one has gone.
 */
export function freePageAfterOverlays(): void {
  document.addEventListener('didDismiss', ({ target }) => {
    const open = document.querySelectorAll(`:is(${overlays}):not(.overlay-hidden)`);
    if ([...open].some((overlay) => overlay !== target)) return;
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  });
}
