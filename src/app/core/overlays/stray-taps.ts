import { overlays } from './page-lock';

/** An impatient finger comes down again so soon, and so near. */
const soonMs = 300;
const nearPx = 24;

/**
 * Whoever taps twice or three times means what was there first. When that has opened a dialog or closed one, the next tap
 * would close it again, or press what happens to lie beneath.
 */
export function ignoreStrayTaps(): void {
  let last: MouseEvent | undefined;
  let meant: Element | undefined;
  const heed = (tap: MouseEvent) => {
    const [target, ...around] = tap.composedPath().filter((one) => one instanceof Element);
    const overlay = [target, ...around].find((element) => element?.matches(overlays));
    const hits = overlay && target.localName !== 'ion-backdrop';
    if (last && isRepeated(last, tap) && overlay !== meant && !hits) {
      tap.preventDefault();
      tap.stopImmediatePropagation();
    } else meant = overlay;
    last = tap;
  };
  addEventListener('click', heed, { capture: true });
}

/** Clicks that a script makes count none. */
function isRepeated(first: MouseEvent, second: MouseEvent): boolean {
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return second.detail > 0 && second.timeStamp - first.timeStamp < soonMs && distance < nearPx;
}
