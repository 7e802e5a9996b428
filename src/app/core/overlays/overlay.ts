import { openOverlays, openSheets } from './page-lock';

export type OverlayElement =
  HTMLIonAlertElement | HTMLIonLoadingElement | HTMLIonModalElement | HTMLIonToastElement;

/** What closed an overlay: the role of a button, a tap beside it, or its own code with a result. */
interface End {
  role?: string;
  data?: unknown;
}

export interface Overlay<Result = End> {
  /** Resolves when it is gone, with what it was closed with. */
  readonly closed: Promise<Result>;
  close(): void;
}

/** Opens an overlay that may be closed at any moment, also while it is still being made or moving in. */
export function openOverlay(making: Promise<OverlayElement>): Overlay {
  let unwanted = false;
  // Without a network its code may not come. It is as good as closed then: nobody waits for it.
  const made = making.catch((error) => void console.warn('An overlay did not open.', error));
  const closed = made.then(async (element) => {
    if (!element || unwanted) {
      element?.remove();
      return {};
    }
    const end = endOf(element);
    // One that got stuck on its way in is never presented.
    await Promise.race([element.present(), end]);
    return end;
  });
  const close = () => {
    unwanted = true;
    void made.then((element) => {
      if (element?.isConnected) void closeOverlay(element);
    });
  };
  return { closed, close };
}

const endOf = (overlay: HTMLElement) =>
  new Promise<End>((resolve) => {
    const tell = (event: Event) => resolve((event as CustomEvent<End>).detail);
    overlay.addEventListener('didDismiss', tell, { once: true });
  });

/** So long an overlay takes at most to move out. */
const patienceMs = 1500;

/**
 * Resolves when it has gone. One that was still moving when another window came to the front never gets there, and would
 * wait for itself: it is taken away, and whoever waits for its end hears of it.
 */
export async function closeOverlay(overlay: OverlayElement, data?: unknown): Promise<void> {
  // Nothing closes the one that asks for a new version of the app.
  if ('canDismiss' in overlay && overlay.canDismiss === false) return;
  const end = endOf(overlay);
  void overlay.dismiss(data);
  await Promise.race([end, new Promise((resolve) => setTimeout(resolve, patienceMs))]);
  if (!overlay.isConnected) return;
  overlay.dispatchEvent(new CustomEvent('didDismiss', { detail: { data }, bubbles: true }));
  overlay.remove();
  // What it showed would live on.
  void overlay.delegate?.removeViewFromDom(overlay, overlay.querySelector('.ion-page'));
}

/** Closes the sheets over the page, which would cover the next one, also those below one that stays. */
export async function closeSheets(): Promise<void> {
  for (const sheet of openSheets().reverse()) await closeOverlay(sheet);
}

/** Leaves whatever lies over the page unanswered, to show the next one. A cover goes when its work is done. */
export async function leaveOverlays(): Promise<void> {
  const left = openOverlays().filter((overlay) => !overlay.matches('ion-loading'));
  await Promise.all(left.map((overlay) => closeOverlay(overlay)));
}
