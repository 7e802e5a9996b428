/*
 * Tests the offer of a slot against a fake database held in memory, reading back the mark on the
 * queue entry, the invitation of the receiver and the follow-up record of the giver. The giver is
 * always "me", and the receiver Joanne. Failures are played by replacing single database methods
 * for a while.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { FakeDatabase } from '../../../../testing/fake-database';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { Guest } from '../../../core/user/guest';
import { SlotTransfers } from './slot-transfers';

/**
 * Has to agree with the path that SlotTransfers builds for the outlet stored under "location".
 */
const queue = 'countries/malaysia/outlets/here/SongList';
const joanne = { uid: 'joanne', name: 'Joanne' };
const song = { type: 'single', singeruid: 'me', song: 'a song' };

let database: FakeDatabase;
let transfers: SlotTransfers;
const mark = (key: string) => database.read(`${queue}/${key}/transfer`);
const invitation = () => database.read('users/joanne/invitation_slot/me');

beforeEach(async () => {
  localStorage.setItem('location', 'here');
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: Guest, useValue: { user: () => ({ uid: 'me', name: 'Mei' }) } },
      { provide: RealtimeDatabase, useClass: FakeDatabase },
    ],
  });
  database = TestBed.inject(RealtimeDatabase) as unknown as FakeDatabase;
  transfers = TestBed.inject(SlotTransfers);
  // The guest owns k1 and k2, while k3 is somebody else's. No k0 exists, which the test of
  // refusals uses.
  await database.set(queue, { k1: song, k2: song, k3: { ...song, singeruid: 'arif' } });
});

afterEach(() => localStorage.clear());

it('marks the slot, invites the receiver and follows the offer up', async () => {
  expect(await transfers.offer('k1', joanne)).toBe(true);
  expect(database.read(`${queue}/k1`)).toMatchObject({
    ...song,
    transfer: { ori_uid: 'me', ori_name: 'Mei', transfer_status: 'pending' },
  });
  expect(invitation()).toMatchObject({ uid: 'me', name: 'Mei', slotId: 'k1', status: 'pending' });
  expect(database.read('users/me/pending_slot/joanne')).toMatchObject({
    name: 'Joanne',
    receive_uid: 'joanne',
    from_uid: 'me',
    slotId: 'k1',
    status: 'pending',
  });
});

it('writes nothing for a slot that is gone, on offer already, or somebody else’s', async () => {
  await database.set(`${queue}/k2/transfer`, { ori_uid: 'me' });
  const before = JSON.stringify(database.read(queue));
  for (const key of ['k0', 'k2', 'k3']) expect(await transfers.offer(key, joanne)).toBe(false);
  // The whole queue is compared, so that an entry wrongly created for the missing k0 would show up
  // as well.
  expect(JSON.stringify(database.read(queue))).toBe(before);
  expect(invitation()).toBeUndefined();
});

it('knows its own mark when the connection was lost before the answer', async () => {
  const once = database.transaction.bind(database);
  // The first transaction is written and then fails, as when the line drops before the answer. The
  // retry runs on the real method, meets the guest's own mark and must take it for success instead
  // of a slot already on offer.
  vi.spyOn(database, 'transaction').mockImplementationOnce(async (path, change) => {
    await once(path, change);
    throw new Error('disconnect');
  });
  expect(await transfers.offer('k1', joanne)).toBe(true);
  expect(invitation()).toMatchObject({ slotId: 'k1', picture: expect.stringContaining('blank') });
});

it('takes the mark off when the invitation cannot be stored, or another to the same guest replaces it', async () => {
  const write = database.set.bind(database);
  // Only writes for the receiver fail, so the mark is already set when the invitation is refused
  // and has to be taken off again.
  const store = vi.spyOn(database, 'set').mockImplementation(async (path, value) => {
    if (path.startsWith('users/joanne')) throw new Error('refused');
    return write(path, value);
  });
  await expect(transfers.offer('k1', joanne)).rejects.toThrow();
  expect(mark('k1')).toBeUndefined();
  store.mockRestore();

  await transfers.offer('k1', joanne);
  // Both offers share one invitation and one follow-up record. The follow-up still names k1 as
  // pending, and this is how the second offer knows which mark to remove.
  await transfers.offer('k2', joanne);
  expect(mark('k1')).toBeUndefined();
  expect(mark('k2')).toBeDefined();
  expect(invitation()).toMatchObject({ slotId: 'k2' });
});
