/*
 * Plays whole evenings against the China loader and a fake backend, and checks the gem balance
 * after each step. The clock is faked, because Sums waits for a calm second before it settles
 * answers that were told. A last test feeds Sums directly, with two sums that are asked for
 * separately.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { Backend } from '../http/backend';
import { ChinaDataService } from '../session/china-data.service';
import { DataService } from '../session/data.service';
import { SessionScope } from '../session/session-scope';
import { ChinaUserLoader } from './china-user-loader';
import { Sums } from './sums';

/**
 * What happens, and the gems that the guest sees then. A record tells how many there are; a gift costs 10 with the tap, and
 * the first one that is open is answered first; "hears" adds what a frame tells.
 */
const evenings: Record<string, [deed: string, gems: number][]> = {
  'nothing happens': [
    ['ask', 100],
    ['record 120', 120],
    ['wait', 120],
  ],
  'a gift, while the record is on its way': [
    ['ask', 100],
    ['give', 90],
    ['record 100', 90],
    ['taken', 90],
    ['wait', 90],
    ['record 90', 90],
  ],
  'a gift, with the record asked for before it is answered': [
    ['give', 90],
    ['ask', 90],
    ['taken', 90],
    ['record 100', 90],
    ['wait', 90],
    ['record 90', 90],
  ],
  'a record that has the gift already': [
    ['ask', 100],
    ['give', 90],
    ['record 90', 90],
    ['taken', 90],
    ['wait', 90],
    ['record 90', 90],
  ],
  'two gifts in a row': [
    ['give', 90],
    ['ask', 90],
    ['give', 80],
    ['taken', 80],
    ['record 90', 80],
    ['taken', 80],
    ['wait', 80],
    ['record 80', 80],
  ],
  'a refused gift': [
    ['ask', 100],
    ['give', 90],
    ['refused', 100],
    ['record 100', 100],
    ['wait', 100],
    ['record 100', 100],
  ],
  'a gift whose answer is lost': [
    ['give', 90],
    ['ask', 90],
    ['record 100', 90],
    ['lost', 90],
    ['wait', 90],
    ['record 100', 100],
  ],
  'a frame that comes before the record': [
    ['ask', 100],
    ['hears 50', 150],
    ['record 150', 150],
    ['wait', 150],
    ['record 150', 150],
  ],
  'a frame that comes after the record': [
    ['ask', 100],
    ['record 150', 150],
    ['hears 50', 200],
    ['wait', 200],
    ['record 150', 150],
  ],
  'a deed that costs nothing': [
    ['ask', 100],
    ['write', 100],
    ['record 120', 100],
    ['taken', 100],
    ['wait', 120],
  ],
};

it.each(Object.entries(evenings))('%s: the guest sees what is theirs', async (_, steps) => {
  vi.useFakeTimers();
  // Registered before anything can fail, so the real clock comes back for the next test in any
  // case.
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  // Sums takes its store from the edition once, when it is created, so the edition is set before
  // anything is injected.
  runAs('china');
  TestBed.inject(SessionScope).begin();
  const http = TestBed.inject(HttpTestingController);
  const backend = TestBed.inject(Backend);
  const store = TestBed.inject(ChinaDataService);
  const loader = TestBed.inject(ChinaUserLoader);
  // The balance is known from the start. An unknown one would take any number at once, even from
  // an answer that is not sure.
  store.initializeKGEMBalance(100);

  // Deeds that have no answer yet, oldest first; taken, refused and lost each shift one off the
  // front.
  const open: TestRequest[] = [];
  const send = () => {
    const answer = backend.send('/deed');
    // expectOne also takes the request off the open ones, so the next gift finds just its own.
    open.push(http.expectOne(({ url }) => url.endsWith('/deed')));
    return answer;
  };
  const deeds: Record<string, (gems: number) => unknown> = {
    ask: () => loader.loadUser('china'),
    // Fails unless exactly one request for the record is open. A record after "wait" thus proves
    // that Sums has asked once more.
    record: (kgem_balance) =>
      http
        .expectOne(({ url }) => url.endsWith('/getUserInfo'))
        .flush({ success: 1, data: { uid: '7', kgem_balance } }),
    give: () => {
      // Only a refusal gives the 10 back. After a lost answer the balance stays at 90 until a
      // later record tells what became of the gift.
      void send().then(({ is }) => is === 'refused' && store.updateKGEMBalance(10));
      // Comes after the sending, so the change falls while the deed is open and does not count as
      // settled. The other way round, a record asked for next would pass as having the gift, and
      // its 100 would replace the 90.
      store.updateKGEMBalance(-10);
    },
    write: () => void send(),
    taken: () => open.shift()?.flush({ success: 1 }),
    refused: () => open.shift()?.flush({ success: 0 }),
    lost: () => open.shift()?.error(new ProgressEvent('error')),
    hears: (gems) => store.updateKGEMBalance(gems),
    // Longer than the calm second, shorter than the two seconds that Sums waits after an unsure
    // round.
    wait: () => vi.advanceTimersByTimeAsync(1_500),
  };
  for (const [step, gems] of steps) {
    // Steps without a number give NaN here, which their deeds ignore.
    const [deed, amount] = step.split(' ');
    await deeds[deed](Number(amount));
    // Lets pending promises run, such as the one that pays back a refused gift.
    await vi.advanceTimersByTimeAsync(0);
    // The step is compared along with the gems so that a failure names it.
    expect([step, store.kgemBalance.value]).toEqual([step, gems]);
  }
  // Outlasts the doubled pause too: by the end no evening may still be asking for the record.
  await vi.advanceTimersByTimeAsync(5_000);
  http.expectNone(({ url }) => url.endsWith('/getUserInfo'));
});

it('everybody is asked again whose answer was not sure', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(SessionScope).begin();
  const sums = TestBed.inject(Sums);
  const { kgemBalance, singingPass, updateKGEMBalance } = TestBed.inject(DataService);
  const asked = [kgemBalance, singingPass].map((sum) => {
    const answer = new Subject<number>();
    // Each sum has its own function, since Sums calls the same one only once for all that was
    // told.
    const again = vi.fn();
    answer.pipe(sums.from(again, [sum, (amount) => amount])).subscribe();
    return { answer, again };
  });
  // Both answers were subscribed to before this change, so neither surely has it. The changes are
  // counted for all sums together, which is why the passes are asked for again as well.
  updateKGEMBalance(-10);
  asked.forEach(({ answer }) => answer.next(5));
  await vi.advanceTimersByTimeAsync(1_500);
  for (const { again } of asked) expect(again).toHaveBeenCalledTimes(1);
});
