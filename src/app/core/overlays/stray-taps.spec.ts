import { ignoreStrayTaps } from './stray-taps';

const resting = () => [...document.querySelectorAll<HTMLElement>('.resting')].map(({ style }) => style.left);
const at = (timeStamp: number, event: Event) =>
  Object.defineProperty(event, 'timeStamp', { value: timeStamp });
const tap = (time: number) =>
  document.body.dispatchEvent(at(time, new MouseEvent('click', { clientX: 100, clientY: 100 })));

it('the place of a tap rests when a dialog has opened or closed there, and only then', () => {
  vi.useFakeTimers();
  ignoreStrayTaps();
  const alert = document.body.appendChild(document.createElement('ion-alert'));
  const toast = document.body.appendChild(document.createElement('ion-toast'));
  const change = (time: number, overlay: Element, name: string) =>
    overlay.dispatchEvent(at(time, new CustomEvent(name, { bubbles: true })));

  tap(0);
  change(100, toast, 'willPresent');
  expect(resting()).toEqual([]);
  change(100, alert, 'willPresent');
  expect(resting()).toEqual(['76px']);
  vi.advanceTimersByTime(200);
  document.querySelector<HTMLElement>('.resting')!.click();
  vi.advanceTimersByTime(200);
  expect(resting()).toEqual(['76px']);
  vi.advanceTimersByTime(100);
  expect(resting()).toEqual([]);

  tap(1000);
  change(1500, alert, 'didDismiss');
  expect(resting()).toEqual(['76px']);
  vi.advanceTimersByTime(300);
  // One that closes by itself, long after the last tap.
  change(1700, alert, 'didDismiss');
  expect(resting()).toEqual([]);
  vi.useRealTimers();
});
