import { controls, isOfTap } from '../under-way';
import { overlays } from './page-lock';

/** So long it takes to see what has come, and to aim anew. */
const arrivalMs = 700;
/**
 * An impatient finger comes down again so soon, and so near: a phone also looks around it for a button to press. Without
 * movement, what is new stands there at once, and is seen sooner.
 */
const soonMs = () => (matchMedia('(prefers-reduced-motion: reduce)').matches ? 500 : 1000);
const near = 20;
/** Whoever comes back after that long to a button that did nothing has seen it, and means it. */
const insistsMs = 400;
/** So does whoever has gone on tapping for that long, */
const longestMs = 2_000;
/** and whoever aims so far from there, be it at the other end of the same wide button. */
const elsewhere = 44;
const around = [
  [0, 0],
  [near, 0],
  [-near, 0],
  [0, near],
  [0, -near],
];

/** Where the finger came down last. A click names a place on what it presses, which can lie beside the finger. */
let finger = { x: 0, y: 0 };
let spots: Spot[] = [];
let frame: number | undefined;

/** Where a finger came down, and what it may press there until the time is over. */
class Spot {
  readonly met: HTMLElement | undefined;
  readonly deaf = new Set<HTMLElement>();
  private readonly x = finger.x;
  private readonly y = finger.y;
  private readonly beside: Set<HTMLElement>;
  private until = 0;
  private latest = Infinity;
  /** Whoever sends a toast away means what lay below it once they have seen that. */
  private seenAt = 0;

  constructor(met: HTMLElement | undefined) {
    this.met = met ?? belowToast(this.x, this.y);
    this.beside = new Set(around.flatMap(([dx, dy]) => controlAt(this.x + dx, this.y + dy) ?? []));
    this.renew();
    if (!met) this.seenAt = performance.now() + insistsMs;
  }

  /** The finger has pressed what it has met here. */
  renew(): void {
    const now = performance.now();
    this.until = now + soonMs();
    this.latest = now + longestMs;
    this.seenAt = 0;
  }

  /** It has pressed nothing, and may still be the same impatient one. */
  prolong(): void {
    const insists = performance.now() + insistsMs;
    this.until = Math.min(Math.max(this.until, insists), this.latest);
    if (this.seenAt) this.seenAt = insists;
  }

  end(): void {
    this.until = 0;
  }

  isOver(): boolean {
    return this.until <= performance.now();
  }

  isWithin(px: number): boolean {
    return Math.hypot(this.x - finger.x, this.y - finger.y) < px;
  }

  /** Around the middle there is also what has stood beside. */
  mayPress(control: HTMLElement, isMiddle = false): boolean {
    const isSeen = this.seenAt <= performance.now();
    return (isSeen && isSame(control, this.met)) || (!isMiddle && this.beside.has(control));
  }

  silenceOthers(): void {
    // By now the guest may have seen what lay below a toast.
    for (const control of this.deaf) {
      if (this.mayPress(control, true) && this.deaf.delete(control))
        control.style.removeProperty('pointer-events');
    }
    for (const [dx, dy] of around) {
      const isMiddle = !dx && !dy;
      let control: HTMLElement | undefined;
      // What lies below a deaf one comes to the top with that.
      while ((control = controlAt(this.x + dx, this.y + dy))) {
        if (this.deaf.has(control) || this.mayPress(control, isMiddle)) break;
        control.style.setProperty('pointer-events', 'none', 'important');
        this.deaf.add(control);
      }
    }
  }

  free(): void {
    for (const { style } of this.deaf) style.removeProperty('pointer-events');
  }
}

/**
 * A finger that comes down on the same spot again means what it met there before. Whatever has come to lie there since is
 * deaf for a moment, be it a page, a sheet, a shelf, or the same page after a scroll. Only that: the page around it takes
 * taps, and scrolls.
 */
export function ignoreStrayTaps(): void {
  addEventListener('pointerdown', aim, { capture: true });
  addEventListener('click', noteTap, { capture: true });
  // Whoever scrolls sees what comes under the finger.
  addEventListener('pointercancel', () => spots.forEach((spot) => spot.end()), { capture: true });

  const rest = (change: Event) => {
    if (!(change.target instanceof Element && change.target.matches(overlays))) return;
    if (comesByItself(change)) restTaps();
  };
  // One that closes lets taps through from the start.
  for (const change of ['willPresent', 'willDismiss', 'didDismiss'])
    addEventListener(change, rest, { capture: true });
}

/** For what comes by itself: a tap of its first moment was meant for something else, and reaches neither. */
export function restTaps(): void {
  const shield = document.createElement('div');
  shield.style.cssText = 'position: fixed; inset: 0; z-index: 100000';
  shield.className = 'resting';
  document.body.append(shield);
  setTimeout(() => shield.remove(), arrivalMs);
}

/** A cover has no buttons, and a sheet that the finger has swept away names its role. */
function comesByItself({ type, target, detail }: Event & { detail?: { role?: string } }): boolean {
  if (type === 'didDismiss' || (target as Element).matches('ion-loading')) return false;
  return !isOfTap() && !detail?.role;
}

/** In time for the click, which looks for its button when the finger goes up. */
function aim({ clientX: x, clientY: y }: MouseEvent): void {
  finger = { x, y };
  for (const spot of spots) if (!spot.isWithin(elsewhere)) spot.end();
  lookAtSpots();
}

function noteTap(tap: MouseEvent): void {
  const target = tap.target as Element;
  // A keyboard and a screen reader choose by name. What lies below the shield is what the next tap is meant for.
  if (!tap.detail || target.matches('.resting')) return;
  // What has come since the last frame was painted is there unseen.
  lookAtSpots();
  const met = controlOf(target);
  const again = spots.find((spot) => spot.isWithin(near));
  const isStray = !!met && (again?.mayPress(met) === false || spots.some(({ deaf }) => deaf.has(met)));
  if (isStray) {
    tap.preventDefault();
    tap.stopImmediatePropagation();
  }
  if (isStray || (again && !met)) return again?.prolong();
  noteMet(met);
}

/** Also for what acts on the press, and gets no click. */
export function noteMet(control?: HTMLElement): void {
  const again = spots.find((spot) => spot.isWithin(near));
  if (again && control && isSame(control, again.met)) return again.renew();
  spots.push(new Spot(control));
  followSpots();
}

/** Before each picture, for as long as there are any. */
function followSpots(): void {
  frame ??= requestAnimationFrame(() => {
    frame = undefined;
    lookAtSpots();
    if (spots.length) followSpots();
  });
}

function lookAtSpots(): void {
  // Asked once: one that ended between two looks would leave its controls deaf for good.
  const over = spots.filter((spot) => spot.isOver());
  for (const spot of over) spot.free();
  spots = spots.filter((spot) => !over.includes(spot));
  for (const spot of spots) spot.silenceOthers();
}

/** The arrow of the next page stands where this one did: "back, back" leads through both. */
const arrow = 'ui-page-header .back';
const isSame = (one: HTMLElement, other?: HTMLElement) =>
  one === other || (one.matches(arrow) && !!other?.matches(arrow));

const controlAt = (x: number, y: number) => controlOf(document.elementFromPoint(x, y));

function belowToast(x: number, y: number): HTMLElement | undefined {
  const [top, below] = document.elementsFromPoint(x, y);
  return top?.matches('ion-toast') ? controlOf(below) : undefined;
}

/** Beside a sheet it is what closes it. */
function controlOf(element: Element | null): HTMLElement | undefined {
  const backdrop = element?.matches(overlays) && element.shadowRoot?.querySelector('ion-backdrop');
  return backdrop || (element?.closest<HTMLElement>(`${controls}, ion-backdrop`) ?? undefined);
}
