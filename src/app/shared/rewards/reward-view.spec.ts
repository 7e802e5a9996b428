/*
 * Checks that a reward waits while the guest steers, and is dropped if the session ends in the
 * meantime. Sheets is replaced by a spy, so only the calls of open count.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { Sheets } from '../../core/overlays/sheets';
import { endSession } from '../../core/overlays/silence';
import { Singing } from '../../core/session/singing';
import { injectRewardView } from './reward-view';

it.each([
  ['is there once they have put the remote control away', false, 1],
  ['is not shown to whoever signs in after them', true, 0],
])('what a singer has been given %s', async (_, leaves, times) => {
  const open = vi.fn();
  TestBed.configureTestingModule({ providers: [appProviders, { provide: Sheets, useValue: { open } }] });
  const { updateSteering } = TestBed.inject(Singing);
  updateSteering(true);
  // Not awaited: the promise stays pending until steering ends, which happens further down.
  void TestBed.runInInjectionContext(injectRewardView)({ rewards: [] });
  await settled();
  expect(open).not.toHaveBeenCalled();
  // Must come before steering ends, because the view compares the sessions right after that.
  if (leaves) endSession();
  updateSteering(false);
  await settled();
  expect(open).toHaveBeenCalledTimes(times);
});
