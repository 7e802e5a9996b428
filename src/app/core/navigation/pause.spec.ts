/*
 * Checks on a fake clock when Pause turns on after different kinds of activity. The service has to
 * exist before the first tap, since its constructor adds the listeners.
 */
import { TestBed } from '@angular/core/testing';
import { followTaps, showUnderWay } from '../under-way';
import { Pause } from './pause';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const press = (element: HTMLElement) =>
  element.dispatchEvent(new Event('pointerdown', { bubbles: true, composed: true }));
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

it('begins two seconds after the last tap, letter, stroke, sheet or work of the guest', async () => {
  const pause = TestBed.inject(Pause);
  TestBed.runInInjectionContext(followTaps);
  const field = document.body.appendChild(document.createElement('input'));
  const button = document.body.appendChild(document.createElement('button'));
  // Looks just before the time and right on it: for 2 that is at 1.9 s and at 2.0 s.
  const comesAfter = async (rest: number) => {
    await seconds(rest - 0.1);
    const isEarly = pause.isOn();
    await seconds(0.1);
    expect([isEarly, pause.isOn()]).toEqual([false, true]);
  };
  press(document.body);
  await comesAfter(2);
  field.dispatchEvent(new Event('input', { bubbles: true }));
  await comesAfter(2);
  field.dispatchEvent(new Event('touchmove', { bubbles: true }));
  await comesAfter(2);

  const sheet = document.body.appendChild(document.createElement('ion-modal'));
  await seconds(5);
  // This call itself notes the time, because a sheet is open. The two seconds after the removal
  // count from here.
  expect(pause.isOn()).toBe(false);
  sheet.remove();
  await comesAfter(2);

  button.checkVisibility = () => false;
  press(button);
  void showUnderWay(new Promise((answer) => setTimeout(answer, 7_000)));
  await seconds(5);
  // The work ends at 7 s and the pause begins at 9: 5 s have gone by, so 4 remain.
  await comesAfter(4);
});
