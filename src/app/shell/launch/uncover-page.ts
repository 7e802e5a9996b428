const kinds = ['ActionSheet', 'Alert', 'Loading', 'Modal', 'Popover'];
const open = ['action-sheet', 'alert', 'loading', 'modal', 'popover']
  .map((name) => `ion-${name}:not(.overlay-hidden)`)
  .join();

/**
 * Overlays hide the page from screen readers. Two that leave at the same time take each other for still open, and
 * neither shows it again; this does.
 */
export function uncoverPage(): void {
  const look = () => {
    if (document.querySelector(open)) return;
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  };
  // The event comes just before the overlay is gone.
  for (const kind of kinds) document.addEventListener(`ion${kind}DidDismiss`, () => setTimeout(look));
}
