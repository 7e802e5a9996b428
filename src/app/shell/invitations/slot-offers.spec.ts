/*
 * Checks what `SlotOffers` shows and writes, with a fake database and a fake dialog in place of
 * the real ones. Guest 1 starts each test with an offer from guest 5 and a follow-up on an offer
 * to guest 7, both about the slot `-Oa1`, and the other two guests hold the matching records. The
 * tests call a method with the current value of a signal, then read both sides of the exchange and
 * the mark on the queue entry. `meanwhile` and `sure` steer the dialog.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { FakeDatabase } from '../../../testing/fake-database';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DataService } from '../../core/session/data.service';
import { SlotOffers } from './slot-offers';

/**
 * Ends in the `transfer` child that `unmark` removes, so reading it tells whether the slot still
 * counts as on offer.
 */
const mark = 'countries/malaysia/outlets/MA101/SongList/-Oa1/transfer';
/**
 * The date serves as the identity of an offer: a later one under the same giver differs in nothing
 * else that the code compares.
 */
const offer = { name: 'Arif', uid: '5', slotId: '-Oa1', date: 100, status: 'pending' };
const followUp = {
  name: 'Joanne',
  receive_uid: '7',
  from_uid: '1',
  slotId: '-Oa1',
  date: 100,
  status: 'pending',
};

describe('slots that guests give each other', () => {
  let database: FakeDatabase;
  let offers: SlotOffers;
  const navigateForward = vi.fn();
  /** What happens while the question stands open. */
  let meanwhile = async () => {};
  // The answer that the guest gives to the question.
  let sure = true;

  beforeEach(async () => {
    // The cleared offer disappears only after a delay, which the tests step over instead of
    // waiting.
    vi.useFakeTimers();
    vi.clearAllMocks();
    meanwhile = async () => {};
    sure = true;
    // Ends up both in the address that `accept` opens and in the path of the mark.
    localStorage.setItem('location', 'MA101');
    database = new FakeDatabase();
    // Runs the test's change before it answers, so the change lies between the moment the guest
    // taps and the check that follows the question.
    const confirm = async () => {
      await meanwhile();
      return sure;
    };
    TestBed.configureTestingModule({
      providers: [
        SlotOffers,
        { provide: Dialogs, useValue: { confirm } },
        { provide: NavController, useValue: { navigateForward } },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
    // The lists are followed only for a uid that is not empty, so the user has to be known first.
    TestBed.inject(DataService).updateUser({ uid: '1' });
    await database.set(mark, { transfer_status: 'pending' });
    await database.set('users/1/invitation_slot/5', offer);
    await database.set('users/5/pending_slot/1', { status: 'pending' });
    await database.set('users/1/pending_slot/7', followUp);
    await database.set('users/7/invitation_slot/1', { status: 'pending' });
    offers = TestBed.inject(SlotOffers);
  });

  afterEach(() => {
    vi.useRealTimers();
    localStorage.clear();
  });

  it('a slot is taken with a song of its own', async () => {
    await offers.accept(offers.offered()!);
    expect(navigateForward).toHaveBeenCalledExactlyOnceWith(
      'changesong?type=transfer&songid=-Oa1&location=MA101&foldername=DJ%20REMIX%20SONG',
    );
  });

  it('an offer whose slot is no plain key is passed over', async () => {
    // Each of these comes later than the offer of guest 5 and would win if its id passed. Slashes,
    // dots, `&` and `=` are outside the pattern, and a missing id fails too.
    for (const slotId of ['../../x', 'a&type=vip', '', undefined]) {
      await database.set('users/1/invitation_slot/6', { ...offer, slotId });
      expect(offers.offered()?.key).toBe('5');
    }
  });

  it('an offer of somebody whom the guest has blocked is passed over', async () => {
    await database.set('users/1/invitation_slot/6', offer);
    // The block is matched with the key of the offer, here 6, and not with the `uid` inside it,
    // which is still 5.
    TestBed.inject(DataService).addBlockUser({ blockuid: '6', name: 'Arif', picture: '' });
    expect(offers.offered()?.key).toBe('5');
  });

  it('a declined offer leaves the queue and is told to the giver, then it is cleared', async () => {
    await offers.decline(offers.offered()!);
    expect(database.read(mark)).toBeUndefined();
    expect(database.read('users/5/pending_slot/1/status')).toBe('rejected');
    // The record is still there, but only pending ones are offered.
    expect(offers.offered()).toBeUndefined();
    expect(database.read('users/1/invitation_slot/5/status')).toBe('rejected');
    await vi.advanceTimersByTimeAsync(3000);
    expect(database.read('users/1/invitation_slot')).toBeUndefined();
  });

  it('one that was sent anew after the answer stays', async () => {
    await offers.decline(offers.offered()!);
    // Same giver, same path, but date 200 instead of 100: the removal that is still due was given
    // the date 100 and must spare this one.
    await database.set('users/1/invitation_slot/5', { ...offer, date: 200 });
    await vi.advanceTimersByTimeAsync(3000);
    expect(offers.offered()?.value).toMatchObject({ date: 200, status: 'pending' });
  });

  it('declining what was withdrawn meanwhile writes nothing', async () => {
    // Setting a status below a removed record would bring it back with nothing but that status in
    // it.
    meanwhile = async () => {
      await database.remove('users/1/invitation_slot/5');
      await database.remove('users/5/pending_slot/1');
    };
    await offers.decline(offers.offered()!);
    expect(database.read('users/5')).toBeUndefined();
    expect(database.read('users/1/invitation_slot')).toBeUndefined();
    expect(database.read(mark)).toBeDefined();
  });

  it('the giver takes an offer back, on both sides', async () => {
    // A guest who says no leaves everything as it was, so the same follow-up can be cancelled in
    // the second round.
    sure = false;
    await offers.cancel(offers.given()!);
    expect(offers.given()?.key).toBe('7');
    sure = true;
    await offers.cancel(offers.given()!);
    expect([database.read(mark), database.read('users/7'), offers.given()]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
  });

  it('a slot that was taken while the giver thought about it is not taken back', async () => {
    // The date stays 100, so it is the status alone that stops the cancelling.
    meanwhile = () => database.set('users/1/pending_slot/7/status', 'accepted');
    await offers.cancel(offers.given()!);
    expect(offers.given()?.value.status).toBe('accepted');
  });
});
