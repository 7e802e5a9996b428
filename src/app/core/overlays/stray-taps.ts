import { overlays } from './page-lock';

/** An impatient finger comes down again so soon, and so near. */
const soonMs = 300;
const size = 48;

/**
 * Whoever taps twice or three times means what was there first. When that has opened a dialog or closed one, the place of
 * the tap rests for a moment: the next one would press what lies there now, unseen.
 */
export function ignoreStrayTaps(): void {
  let last: MouseEvent | undefined;
  addEventListener('click', (tap) => (last = tap), { capture: true });
  const rest = (change: Event) => {
    const isOverlay = change.target instanceof Element && change.target.matches(overlays);
    if (isOverlay && last && change.timeStamp - last.timeStamp < 2 * soonMs) shield(last);
  };
  for (const change of ['willPresent', 'didDismiss']) addEventListener(change, rest, { capture: true });
}

function shield({ clientX, clientY }: MouseEvent): void {
  const element = document.createElement('div');
  Object.assign(element.style, {
    position: 'fixed',
    left: `${clientX - size / 2}px`,
    top: `${clientY - size / 2}px`,
    width: `${size}px`,
    height: `${size}px`,
    zIndex: '100000',
  });
  element.className = 'resting';
  document.body.append(element);
  let end: ReturnType<typeof setTimeout>;
  const rest = () => {
    clearTimeout(end);
    end = setTimeout(() => element.remove(), soonMs);
  };
  // After a second tap comes a third.
  element.addEventListener('click', rest);
  rest();
}
