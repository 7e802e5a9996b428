import { ignoreStrayTaps } from './stray-taps';

const resting = () => [...document.querySelectorAll<HTMLElement>('.resting')].map(({ style }) => style.left);
const tap = () => document.body.dispatchEvent(new MouseEvent('click', { clientX: 100, clientY: 100 }));
const later = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

it('the place of a tap rests when a dialog has opened or closed there, and only then', async () => {
  ignoreStrayTaps();
  const alert = document.body.appendChild(document.createElement('ion-alert'));
  const toast = document.body.appendChild(document.createElement('ion-toast'));
  const change = (overlay: Element, name: string) =>
    overlay.dispatchEvent(new CustomEvent(name, { bubbles: true }));

  tap();
  change(toast, 'willPresent');
  expect(resting()).toEqual([]);
  change(alert, 'willPresent');
  expect(resting()).toEqual(['76px']);
  await later(350);
  expect(resting()).toEqual([]);

  tap();
  change(alert, 'didDismiss');
  expect(resting()).toEqual(['76px']);
  await later(650);
  // One that closes by itself, long after the last tap.
  change(alert, 'didDismiss');
  expect(resting()).toEqual([]);
});
