/*
 * Runs one countdown under fake timers, where `showsAfter` moves the time on, renders and returns
 * the text to compare.
 */
import { TestBed } from '@angular/core/testing';
import { Countdown } from './countdown';

it('counts down, tells the end once, and starts anew with another moment', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Countdown);
  const over = vi.fn();
  fixture.componentInstance.over.subscribe(over);
  const showsAfter = (ms: number) => {
    vi.advanceTimersByTime(ms);
    fixture.detectChanges();
    return fixture.nativeElement.textContent.trim();
  };

  // 65 minutes are one hour and five minutes, so the same moment shows both formats.
  fixture.componentRef.setInput('until', Date.now() + 65 * 60_000);
  expect(showsAfter(0)).toBe('05:00');
  fixture.componentRef.setInput('hours', true);
  expect(showsAfter(1000)).toBe('01:04:59');

  fixture.componentRef.setInput('until', Date.now() + 2000);
  expect(showsAfter(0)).toBe('00:00:02');
  // Three seconds past the end the default content stands there, and `over` has still fired once.
  expect(showsAfter(5000)).toBe('00:00');
  expect(over).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
