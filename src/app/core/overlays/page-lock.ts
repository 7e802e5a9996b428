// Declares the framework's elements.
import type {} from '@ionic/core/components';

/** All that can lie over a page and keep the guest from it. */
export const overlays = 'ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover';

export const openOverlays = () => [
  ...document.querySelectorAll<HTMLIonModalElement>(`:is(${overlays}):not(.overlay-hidden)`),
];

/** The sheets that go with the page. One that a tap beside it does not close stays: it waits for an answer. */
export const openSheets = () =>
  openOverlays().filter((one) => one.matches('ion-modal') && one.backdropDismiss);

/** Whether something lies over the page, or over the sheet that this element stands on. */
export function isCovered(element: Element | null = null): boolean {
  const top = openOverlays().at(-1);
  return !!top && !top.contains(element);
}

/** A question that a menu has opened is there so soon after it. */
const followsMs = 500;
const lookMs = 100;

/**
 * Resolves once the guest has closed whatever lies over the page, and what came of it. It looks by itself: one that was
 * moving in while the app went out of sight goes without a word.
 */
export async function uncovered(): Promise<void> {
  let left = openOverlays().length ? followsMs : 0;
  while (left > 0) {
    await new Promise((resolve) => setTimeout(resolve, lookMs));
    left = openOverlays().length ? followsMs : left - lookMs;
  }
}

/**
 * Behind an overlay the page is hidden from screen readers. The framework forgets to give it back when an overlay
 * closes while another is still moving out; this does, once the last one has gone.
 */
export function freePageAfterOverlays(): void {
  document.addEventListener('didDismiss', ({ target }) => {
    if (openOverlays().some((overlay) => overlay !== target)) return;
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  });
}
