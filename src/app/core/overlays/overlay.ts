import { OverlayElement, closeOverlay, openSheets } from './page-lock';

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
    const dismissed = new Promise<End>((resolve) =>
      element.addEventListener('didDismiss', (end) => resolve((end as CustomEvent<End>).detail), {
        once: true,
      }),
    );
    await Promise.race([element.present(), dismissed]);
    return dismissed;
  });
  const close = () => {
    unwanted = true;
    void made.then((element) => {
      if (element?.isConnected) void closeOverlay(element);
    });
  };
  return { closed, close };
}

/** Closes the sheets over the page, which would cover the next one, also those below one that stays. */
export async function closeSheets(): Promise<void> {
  for (const sheet of openSheets().reverse()) await closeOverlay(sheet);
}
