/*
 * Measures with fake time how long whenKnown() holds a page back. The order of the calls matters:
 * the module-wide isInVain flag carries over from one wait to the next.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { DataService } from '../session/data.service';
import { whenKnown } from './at-outlet';

it('a page waits until it is known who is here; once that was in vain, the next ones open at once', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [appProviders] });
  const store = TestBed.inject(DataService);
  const opensAfter = (ms: number) => {
    const opened = vi.fn();
    const waiting = TestBed.runInInjectionContext(whenKnown).subscribe(opened);
    vi.advanceTimersByTime(ms);
    waiting.unsubscribe();
    return opened.mock.calls.length > 0;
  };
  // At 4,999 ms the wait is cut off before its timer fires; at 5,000 it fires and sets the flag,
  // so the third gets a timer of 0.
  expect([4_999, 5_000, 0].map(opensAfter)).toEqual([false, true, true]);
  store.updateUser({ uid: '7' });
  store.updateCountrySettings({ showChat: 1 });
  expect(opensAfter(0)).toBe(true);
  // Known records have reset the flag, so an emptied user waits in full again.
  store.updateUser({});
  expect(opensAfter(4_999)).toBe(false);
});
