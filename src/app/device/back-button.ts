import { onPhone } from './platform';

type Answers = CustomEvent<{ register(priority: number, act: () => unknown): void }>;

/** Who answers the back button first; what lies higher on the screen does. The framework's own overlays have 100. */
export const backOrder = { page: 10, arrow: 20, panel: 50, layer: 110, camera: 200, cover: 1_000 };

/**
 * Answers Android's back button whenever `isAsked`, unless something above has an answer. Ends with the returned
 * function.
 */
export function onBackButton(
  place: keyof typeof backOrder,
  act: () => unknown,
  isAsked = () => true,
): () => void {
  const listen = (event: Event) => {
    if (isAsked()) (event as Answers).detail.register(backOrder[place], act);
  };
  document.addEventListener('ionBackButton', listen);
  return () => document.removeEventListener('ionBackButton', listen);
}

/** Until somebody listens, Android steps back in the page's history by itself. */
export const takeBackButton = () =>
  onPhone(async () => (await import('@capacitor/app')).App.addListener('backButton', () => undefined));
