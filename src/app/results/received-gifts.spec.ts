/*
 * Checks how gifts are summed up, and that a refused request surfaces as an error.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { appProviders } from '../../testing/app-providers';
import { LiveValues } from '../core/realtime/live-values';
import { ReceivedGifts, received } from './received-gifts';

// Sums are cut only at the end: 10.6 + 20.6 gives 31, where 10 + 20 would give 30. The lowest
// multiplier counts, and without gifts it is 1.
it('adds up what the audience gave', () => {
  const gifts = [
    { uid: 'a', kcredit: 10.6, kpoint: 5, rpmultiplier: 2 },
    { uid: 'b', kcredit: 20.6, kpoint: 9.5, rpmultiplier: 3 },
  ];
  expect(received({}, gifts)).toMatchObject({ totalscore: 31, orimark: 14, multiplier: 2 });
  expect(received({}, gifts).rewardList[0].uid).toBe('b');
  expect(received({}, [])).toMatchObject({ totalscore: 0, multiplier: 1 });
});

it('does not call gifts that did not load none', async () => {
  TestBed.configureTestingModule({
    providers: [appProviders, { provide: LiveValues, useValue: { at: () => of({ song: 'Moon' }) } }],
  });
  // Subscribing comes first, since it sends the request that expectOne then looks for.
  const known = firstValueFrom(TestBed.inject(ReceivedGifts).follow({ uid: 'mei', id: 's1' }));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/getRewardList2'))
    .flush({}, { status: 403, statusText: 'No' });
  await expect(known).rejects.toBeDefined();
});
