/*
 * Runs Freeflow.start against a fake database and a stubbed backend, bag and dialogs, then checks
 * both its result and the status left in the guest's record. The cases differ in how the backend
 * answers and in whether the bag still holds the voucher.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Voucher } from '../../core/records/user';
import { Bag } from './bag';
import { Freeflow } from './freeflow';

/**
 * A window from 0 to Infinity contains the present, so start gets past its time check.
 */
const voucher = { id: 7, type: 'freeflow', userid: 'me', time_start: 0, time_end: Infinity } as Voucher;

// After the two texts for the test name come the answer to spending, the answer to noting, what
// the bag says and the expected result.
it.each([
  ['shut', 'is refused', 'refused', 'accepted', true, false],
  ['open', 'has opened it on another phone', 'refused', 'accepted', false, false],
  ['open', 'is spent, though nobody has noted it', 'accepted', 'lost', false, true],
])('the bar is %s when the voucher %s', async (bar, _, spent, noted, isHeld, isStarted) => {
  const database = new FakeDatabase();
  await database.set('users/me/freeflow', { order_status: 'None' });
  // Answers are taken in the order of the calls: removeVoucher first, then newRedemption. When the
  // first is refused, the second is left over.
  const answers = [spent, noted];
  TestBed.configureTestingModule({
    providers: [
      ...appProviders,
      Freeflow,
      { provide: Backend, useValue: { send: async () => ({ is: answers.shift(), reply: {} }) } },
      { provide: Bag, useValue: { holds: async () => isHeld } },
      {
        provide: Dialogs,
        useValue: { confirm: async () => true, load: () => () => undefined, message: async () => undefined },
      },
      { provide: RealtimeDatabase, useValue: database },
    ],
  });
  expect(await TestBed.inject(Freeflow).start(voucher)).toBe(isStarted);
  const status = bar === 'open' ? 'Complete' : 'None';
  expect(database.read('users/me/freeflow')).toMatchObject({ order_status: status });
});
