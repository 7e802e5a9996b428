/*
 * Sends one gift of 10 gems through ChinaSender for each way it can fail, with the backend
 * replaced by a fixed outcome. Afterwards it compares the balance, the number of times the user
 * was loaded again and the tier count.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { runAs } from '../../../testing/run-as';
import { Backend, Outcome } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { GiftItem } from '../../core/records/gifts';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { ChinaSender } from './china-sender';
import { GiftOrder } from './gift-sender';
import { TierCounters } from './tier-counters';

// The numbers are balance, user loads and count. The tap takes 100 to 90; a refusal or an unsent
// gift gives the 10 back. With an unsure outcome it stays at 90 and the user is loaded, as the
// gift may have been paid.
it.each<[string, Outcome<object>, number, number, number]>([
  ['is refused', { is: 'refused', reply: {} }, 100, 0, 1],
  ['finds no network', { is: 'lost', unsent: true }, 100, 0, 0],
  ['may have been taken', { is: 'lost' }, 90, 1, 1],
])('a gift that %s leaves the balance as it is known', async (fate, outcome, gems, asked, counted) => {
  // Offline just for the unsent case: send raises the counter only when connected, hence the count
  // of 0 there.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(!(outcome.is === 'lost' && outcome.unsent));
  const loadUser = vi.fn();
  const dialogs = { wait: vi.fn(), endWait: vi.fn(), toast: vi.fn(), message: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: Backend, useValue: { send: async () => outcome } },
      { provide: ChinaUserLoader, useValue: { loadUser } },
      { provide: Dialogs, useValue: dialogs },
      ChinaSender,
    ],
  });
  runAs('china');
  const data = TestBed.inject(ChinaDataService);
  // This adds to the balance rather than setting it, as the sender's negative amounts show.
  data.updateKGEMBalance(100);
  const gift = { no: 'rose', kc: 10, giftkey: 'rose', trigger: 1 } as unknown as GiftItem;
  const counters = TestBed.inject(TierCounters);
  // A song name of its own for each row keeps the counts of the rows apart.
  counters.begin(`song of one that ${fate}`);
  await TestBed.inject(ChinaSender).send({ gift, song: '1', to: { uids: ['a'] } } as unknown as GiftOrder);
  expect(data.kgemBalance.value).toBe(gems);
  expect(loadUser).toHaveBeenCalledTimes(asked);
  expect(counters.count(gift)).toBe(counted);
});
