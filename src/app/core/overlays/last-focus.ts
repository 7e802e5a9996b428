import { openOverlays, overlays } from './page-lock';

const places = `.ion-page, ${overlays}`;
/** The phone's keyboard would open with one of them. */
const textFields = 'textarea, input:not([type=checkbox], [type=radio], [type=range])';

/** So long a page waits for its heading. */
const loadingMs = 5_000;

/** A control or a head, and whether it showed its ring: a finger leaves none. */
interface Held {
  control: HTMLElement;
  focusVisible: boolean;
}

/** What had the focus last on each page and overlay. */
const last = new WeakMap<Element, Held>();
let page: Element = document.body;
const place = () => openOverlays().at(-1) ?? page;

/**
 * Whoever listens to a screen reader or walks with a keyboard goes on where they were. When a page has come, or what lay
 * over it has gone, and nothing in view has the focus, the last control that had it there gets it back, else the head of
 * the page. Whoever uses a finger notices nothing.
 */
export function keepFocus(): void {
  document.addEventListener('focusin', ({ target }) => {
    const control = target as HTMLElement;
    if (control.matches(places)) return;
    const held = { control, focusVisible: control.matches(':focus-visible') };
    for (let at = control.closest(places); at; at = at.parentElement!.closest(places)) last.set(at, held);
  });
  const enter = ({ target }: Event) => {
    // A sheet takes the focus by itself.
    if ((target as Element).closest(overlays)) return;
    page = target as Element;
    giveFocus();
  };
  document.addEventListener('ionViewDidEnter', enter, { capture: true });

  // An overlay says twice that it has gone, and is gone a moment later. In between, the framework gives the focus back, and
  // scrolls: whoever is first leaves it only the text fields.
  for (const kind of ['ActionSheet', 'Alert', 'Loading', 'Modal', 'Popover'])
    document.addEventListener(`ion${kind}DidDismiss`, () => queueMicrotask(giveBack), { capture: true });
  document.addEventListener('didDismiss', () => queueMicrotask(giveFocus));
}

/** For what has lain over a page, and is no overlay. */
export function leaveFocus(leaving: HTMLElement): void {
  const { activeElement: active } = document;
  if (leaving.contains(active)) (active as HTMLElement).blur();
  // What was out of reach below it is not any more by then.
  queueMicrotask(giveFocus);
}

function giveFocus(): void {
  giveBack();
  const at = place();
  if (hasFocus(at)) return;
  beginAt(headOf(at) ?? at);
  followHead(at);
}

/** The heading can still be loading. Whoever has gone on meanwhile, or begun to read, stays where they are. */
function followHead(at: Element): void {
  let given = document.activeElement;
  const look = new MutationObserver(() => {
    if (document.activeElement !== given) return look.disconnect();
    const head = headOf(at);
    if (head && head !== given) beginAt((given = head));
  });
  look.observe(at, { childList: true, characterData: true, subtree: true });
  setTimeout(() => look.disconnect(), loadingMs);
}

/** Where somebody who listens begins anew. */
export function beginAt(beginning: Element): void {
  const element = beginning as HTMLElement;
  element.tabIndex = -1;
  element.focus({ preventScroll: true, focusVisible: false });
}

function giveBack(): void {
  const held = last.get(place());
  if (!held?.control.isConnected || held.control.matches(textFields) || hasFocus(place())) return;
  held.control.focus({ preventScroll: true, focusVisible: held.focusVisible });
}

/** What lies beside the pages counts, too, and a page that is just going does not. */
function hasFocus(place: Element): boolean {
  const { activeElement: active, body } = document;
  if (!active?.checkVisibility() || active === body) return false;
  return place.contains(active) || !!active.closest(places)?.contains(place);
}

/** What says where one is: a head that holds nothing but the way back does not. */
function headOf(place: Element): HTMLElement | undefined {
  const heads = ['h1', 'header, ion-header', 'h2'].flatMap((kind) => [
    ...place.querySelectorAll<HTMLElement>(kind),
  ]);
  return heads.find((one) => one.checkVisibility() && one.textContent?.trim());
}
