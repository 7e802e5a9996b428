/*
 * Runs the signals for missed news on fake timers, first as `missed$` alone and then through
 * `missedInView` in a component placed inside a page element. Browser events and `socketReopened`
 * set them off.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { missed$, missedInView, socketReopened } from './missed';

const hide = (hidden: boolean) => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(hidden ? 'hidden' : 'visible');
  document.dispatchEvent(new Event('visibilitychange'));
};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('tells once of all that happens together, and not while the app is out of sight', () => {
  const told = vi.fn();
  const following = missed$.subscribe(told);
  hide(true);
  socketReopened();
  vi.advanceTimersByTime(60_000);
  expect(told).not.toHaveBeenCalled();

  hide(false);
  // Each signal comes 900 ms after the last and restarts the wait of 1000 ms, so 999 ms after the
  // third there is still silence.
  vi.advanceTimersByTime(900);
  window.dispatchEvent(new Event('online'));
  vi.advanceTimersByTime(900);
  socketReopened();
  vi.advanceTimersByTime(999);
  expect(told).not.toHaveBeenCalled();
  vi.advanceTimersByTime(60_000);
  expect(told).toHaveBeenCalledTimes(1);
  following.unsubscribe();
});

it('waits with a page that lies under another one until the guest is back on it', () => {
  @Component({ template: '' })
  class Part {
    readonly told = vi.fn();
    constructor() {
      missedInView().subscribe(this.told);
    }
  }
  const part = TestBed.createComponent(Part);
  const page = document.body.appendChild(document.createElement('div'));
  page.append(part.nativeElement);
  const enter = () => page.dispatchEvent(new CustomEvent('ionViewWillEnter'));

  page.classList.add('ion-page-hidden');
  // Both signals pass the wait separately, yet the hidden page is told only once on return.
  for (let times = 0; times < 2; times++) {
    socketReopened();
    vi.advanceTimersByTime(1_000);
  }
  // Entering does not count while the page still carries the hidden class.
  enter();
  expect(part.componentInstance.told).not.toHaveBeenCalled();
  page.classList.remove('ion-page-hidden');
  enter();
  // Nothing is left to tell on a second entry.
  enter();
  expect(part.componentInstance.told).toHaveBeenCalledTimes(1);
  socketReopened();
  vi.advanceTimersByTime(1_000);
  expect(part.componentInstance.told).toHaveBeenCalledTimes(2);
  page.remove();
});
