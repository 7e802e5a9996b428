import { TestBed } from '@angular/core/testing';
import { followTaps } from '../under-way';
import { ignoreStrayTaps } from './stray-taps';

const resting = () => [...document.querySelectorAll<HTMLElement>('.resting')].map(({ style }) => style.left);
const everywhere = '0px';
const overlay = (name: string) => document.body.appendChild(document.createElement(name));
const button = overlay('button');
const alert = overlay('ion-alert');
const tap = () =>
  button.dispatchEvent(new MouseEvent('click', { clientX: 100, clientY: 100, bubbles: true }));
const change = (target: Element, name: string, role?: string) =>
  target.dispatchEvent(new CustomEvent(name, { bubbles: true, detail: { role } }));

beforeAll(() => {
  TestBed.runInInjectionContext(followTaps);
  ignoreStrayTaps();
});
beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] }));
afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

it('the place of a tap rests as soon as it has opened a dialog or closed one, for a second tap and a third', () => {
  for (const name of ['willPresent', 'willDismiss']) {
    tap();
    change(overlay('ion-toast'), name);
    expect(resting()).toEqual([]);
    change(alert, name);
    expect(resting()).toEqual(['76px']);
    vi.advanceTimersByTime(200);
    document.querySelector<HTMLElement>('.resting')!.click();
    vi.advanceTimersByTime(200);
    expect(resting()).toEqual(['76px']);
    vi.advanceTimersByTime(100);
    expect(resting()).toEqual([]);
  }
});

it('all taps rest when a dialog comes or goes by itself, and not when a finger has swept it away', () => {
  vi.advanceTimersByTime(2_000);
  for (const name of ['willPresent', 'willDismiss']) {
    change(alert, name);
    expect(resting()).toContain(everywhere);
    vi.advanceTimersByTime(700);
    expect(resting()).toEqual([]);
  }
  change(alert, 'willDismiss', 'gesture');
  expect(resting()).not.toContain(everywhere);
});
