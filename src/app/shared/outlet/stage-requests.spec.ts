/*
 * Starts a song while the browser reports no network, and checks both the answer and that the
 * database is left alone.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { RealtimeDatabase } from '../../core/realtime/database';
import { StageRequests, stageRequests } from './stage-requests';

it('START without a network is not kept for later, when somebody else may be on stage', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const set = vi.fn();
  TestBed.configureTestingModule({
    providers: [appProviders, stageRequests, { provide: RealtimeDatabase, useValue: { set } }],
  });
  // The early return also skips the gift request that a first start sends after its write.
  expect(await TestBed.inject(StageRequests).start(true)).toBe('unsent');
  expect(set).not.toHaveBeenCalled();
});
