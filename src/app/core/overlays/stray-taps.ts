import { isOfTap } from '../under-way';
import { overlays } from './page-lock';

/** An impatient finger comes down again so soon, and so near. */
const soonMs = 300;
const size = 48;
/** So long it takes to see what has come, and to aim anew. */
const arrivalMs = 700;

/**
 * Whoever taps twice or three times means what was there first. When that has opened a dialog or closed one, the place of
 * the tap rests for a moment: the next one would press what lies there now, unseen. Where a dialog comes or goes by
 * itself, all taps rest.
 */
export function ignoreStrayTaps(): void {
  let last: MouseEvent | undefined;
  addEventListener('click', (tap) => (last = tap), { capture: true });
  const rest = (change: Event) => {
    if (!(change.target instanceof Element && change.target.matches(overlays))) return;
    if (last && change.timeStamp - last.timeStamp < 2 * soonMs) restPlace(last);
    if (comesByItself(change)) restTaps();
  };
  // One that closes lets taps through from the start.
  for (const change of ['willPresent', 'willDismiss', 'didDismiss'])
    addEventListener(change, rest, { capture: true });
}

/** For what comes by itself: a tap of its first moment was meant for something else, and reaches neither. */
export function restTaps(): void {
  const shield = layShield({ inset: '0' });
  setTimeout(() => shield.remove(), arrivalMs);
}

/** A cover has no buttons, and a sheet that the finger has swept away names its role. */
function comesByItself({ type, target, detail }: Event & { detail?: { role?: string } }): boolean {
  if (type === 'didDismiss' || (target as Element).matches('ion-loading')) return false;
  return !isOfTap() && !detail?.role;
}

function restPlace({ clientX, clientY }: MouseEvent): void {
  const shield = layShield({
    left: `${clientX - size / 2}px`,
    top: `${clientY - size / 2}px`,
    width: `${size}px`,
    height: `${size}px`,
  });
  let end: ReturnType<typeof setTimeout>;
  const rest = () => {
    clearTimeout(end);
    end = setTimeout(() => shield.remove(), soonMs);
  };
  // After a second tap comes a third.
  shield.addEventListener('click', rest);
  rest();
}

function layShield(place: Partial<CSSStyleDeclaration>): HTMLElement {
  const shield = document.createElement('div');
  Object.assign(shield.style, place, { position: 'fixed', zIndex: '100000' });
  shield.className = 'resting';
  document.body.append(shield);
  return shield;
}
