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
    TestBed.runInInjectionContext(whenKnown).subscribe(opened);
    vi.advanceTimersByTime(ms - 1);
    expect(opened).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(opened).toHaveBeenCalledWith(true);
  };
  opensAfter(5_000);
  opensAfter(1);
  store.updateUser({ uid: '7' });
  store.updateCountrySettings({ showChat: 1 });
  TestBed.runInInjectionContext(whenKnown).subscribe();
  store.updateUser({});
  opensAfter(5_000);
});
