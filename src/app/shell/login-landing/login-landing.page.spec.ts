/*
 * Checks when the start page asks the launch to lead a guest on, and when it keeps quiet. The
 * launch is replaced by a bare state signal and a subject whose emissions are counted.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { SignOut } from '../../core/session/sign-out';
import { Launch } from '../launch/launch';
import { LaunchState } from '../launch/launch-state';
import { LoginLandingPage } from './login-landing.page';

describe('the start page', () => {
  // `found` is the state as the page is created, `then` the one that follows. Found `arrived`, the
  // guest has come back, and one ask is due whatever follows.
  const cases: { of: string; found: LaunchState; then: LaunchState; asks: number }[] = [
    {
      of: 'leaves a launch alone whose sign-in page takes its time',
      found: { name: 'starting' },
      then: { name: 'signIn', isOpen: false },
      asks: 0,
    },
    {
      of: 'leads on whoever came by a link without a page',
      found: { name: 'starting' },
      then: { name: 'arrived' },
      asks: 1,
    },
    {
      of: 'leads on whoever comes back later',
      found: { name: 'arrived' },
      then: { name: 'arrived' },
      asks: 1,
    },
  ];

  for (const { of, found, then, asks } of cases) {
    it(of, () => {
      vi.useFakeTimers();
      const state = signal(found);
      const tryAgain = new Subject<void>();
      const asked = vi.fn();
      tryAgain.subscribe(asked);
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          { provide: Launch, useValue: { state, tryAgain } },
          { provide: SignOut, useValue: {} },
        ],
      });
      TestBed.createComponent(LoginLandingPage);
      // Has to come after the page is created, since its constructor decides from the state it
      // finds whether the guest is back.
      state.set(then);
      TestBed.tick();
      // Beyond the 2 seconds after which the page asks, but short of the 10 after which it offers
      // the way out.
      vi.advanceTimersByTime(5_000);
      vi.useRealTimers();
      expect(asked).toHaveBeenCalledTimes(asks);
    });
  }
});
