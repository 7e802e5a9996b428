/**
 * Builds the overlay for aiming: four corners, a line that moves down and back every four seconds,
 * and a hint. The huge shadow of the square darkens what lies around it. On a view 360px wide the
 * frame takes 76%, about 274px; from some 388px on it stays at 295px.
 */
const style = `
.scan-frame {
  position: absolute; inset: 0; width: min(295px, 76%); height: fit-content; margin: auto; text-align: center;
}
.scan-frame svg {
  display: block; width: 100%; border-radius: 9%; box-shadow: 0 0 0 100vmax rgb(11 9 18 / 62%);
}
.scan-frame i {
  position: absolute; left: 8%; right: 8%; top: 4%; height: 2px; border-radius: 2px; background: var(--spotlight);
  animation: scan-line 4s ease-in-out infinite;
}
@keyframes scan-line { 50% { top: 70%; } }
.scan-frame p { position: relative; margin-top: 24px; font-size: var(--size-text); }
`;

/** The square to hold a code in, with the hint under it. */
export function scanFrame(hint: string): HTMLElement {
  const frame = Object.assign(document.createElement('div'), { className: 'scan-frame' });
  frame.innerHTML = `<style>${style}</style>
    <svg viewBox="0 0 100 100" fill="none" stroke="currentColor" stroke-width="1.6" aria-hidden="true">
      <path d="M1 22V9a8 8 0 0 1 8-8h13M78 1h13a8 8 0 0 1 8 8v13M99 78v13a8 8 0 0 1-8 8H78M22 99H9a8 8 0 0 1-8-8V78" />
    </svg><i></i>`;
  // Appended after `innerHTML`, which would replace it, and set as text, so that markup in a hint
  // is shown and not run.
  frame.append(Object.assign(document.createElement('p'), { textContent: hint }));
  return frame;
}
