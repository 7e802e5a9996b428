/*
 * Checks what becomes of a song chosen for an entry of the international queue: a change, a party
 * song or a transferred place. SongChange runs with the app's providers, while navigation,
 * dialogs, payment and database are replaced, and HTTP requests are answered by hand. A test that
 * expects a request starts the choice, answers, and only then awaits the choice, since awaiting it
 * first would block on the open request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../testing/app-providers';
import { FakeDatabase } from '../../testing/fake-database';
import { fakeRouter } from '../../testing/fake-router';
import { Dialogs } from '../core/overlays/dialogs';
import { endSession } from '../core/overlays/silence';
import { RealtimeDatabase } from '../core/realtime/database';
import { DataService } from '../core/session/data.service';
import { Here } from '../core/session/here';
import { InstantTopup } from '../shared/payments/instant-topup';
import { SlotKind } from '../shared/outlet/slot-kinds';
import { SongChange } from './song-change';
import { SongItem } from './song-item';

const song: SongItem = {
  path_display: '/English/Ada-Moon.mp4',
  songName: 'Moon',
  singerName: 'Ada',
  thumbnail: '',
};

describe('a song for an entry of the international queue', () => {
  const nav = { navigateForward: vi.fn(async () => true), navigateRoot: vi.fn(async () => true) };
  // The guest agrees to each question by default, so a test needs extra setup only where something
  // happens during the question.
  const dialogs = {
    message: vi.fn(async () => undefined),
    confirm: vi.fn(async () => true),
    load: () => () => undefined,
    done: vi.fn(),
  };
  // A payment succeeds by default, which is what lets a refused order be sent a second time.
  const pay = vi.fn(async () => true);
  // A null entry stands for a song that has left the queue.
  const queue = (key: string, entry: object | null) =>
    TestBed.inject(RealtimeDatabase).set(TestBed.inject(Here).ofOutlet('SongList', key), entry);
  let http: HttpTestingController;
  let change: SongChange;

  beforeEach(async () => {
    // The mocks are shared by all tests here, so their calls must be forgotten for counts such as
    // toHaveBeenCalledOnce to hold.
    vi.clearAllMocks();
    localStorage.setItem('location', 'MA101');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: nav },
        { provide: Router, useValue: fakeRouter('/changesong') },
        { provide: Dialogs, useValue: dialogs },
        { provide: InstantTopup, useValue: { pay } },
        { provide: RealtimeDatabase, useClass: FakeDatabase },
      ],
    });
    TestBed.inject(DataService).updateCountrySettings({ showInstantTopUp: 1 });
    change = TestBed.inject(SongChange);
    http = TestBed.inject(HttpTestingController);
    // Songs are chosen for entry 17 by default. Entry 16 stands before it and keeps it from being
    // the next on stage until a test takes 16 away.
    for (const key of ['16', '17']) await queue(key, { type: 'single', song: '/old.mp4', singeruid: 'arif' });
  });

  // The prices of 30 for a change and 120 for a party song are set here; the 30 returns below as
  // kcredit and as the sum to pay.
  const choose = (kind: SlotKind | undefined, songid = '17') =>
    change.choose(song, { kind, songid, location: 'MA101' }, { change: 30, party: 120 });
  // The request leaves only after some asynchronous steps. Until then expectOne throws, and
  // waitFor tries again. The body is returned so that a test can check what was sent.
  const answer = async (path: string, reply: object) => {
    const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
    request.flush(reply);
    return request.request.body;
  };

  it('leads nobody on who has been signed out meanwhile', async () => {
    const chosen = choose('change');
    const request = await vi.waitFor(() =>
      http.expectOne(({ url }) => url.endsWith('/api/requestChangeSong')),
    );
    // Has to come before the reply is flushed, so that the answer reaches a session that has
    // already ended.
    endSession();
    request.flush({ success: false, back: 1 });
    await chosen;
    expect(nav.navigateRoot).not.toHaveBeenCalled();
    expect(pay).not.toHaveBeenCalled();
  });

  it('is paid in place when gems lack, and asked for once more, but no third time', async () => {
    const chosen = choose('change');
    expect(await answer('/api/requestChangeSong', { success: false })).toMatchObject({
      kcredit: 30,
      song_key: '17',
      song: expect.stringMatching(/^D:.*Ada-Moon\.mp4$/),
      song_name: 'Moon',
    });
    // The second refusal comes after the payment. Were a third request sent, nobody would answer
    // it and the choice below would not settle.
    await answer('/api/requestChangeSong', { success: false });
    await chosen;
    expect(pay).toHaveBeenCalledExactlyOnceWith('wallet', 30, 'changesong', expect.anything());
    expect(dialogs.message).toHaveBeenCalledOnce();
    expect(nav.navigateRoot).not.toHaveBeenCalled();
  });

  it('starts no payment while the balance covers the price', async () => {
    // The balance equals the price, 30 against 30, which is the edge at which it still counts as
    // covered.
    TestBed.inject(DataService).initializeKGEMBalance(30);
    const chosen = choose('change');
    await answer('/api/requestChangeSong', { success: false });
    await chosen;
    expect(pay).not.toHaveBeenCalled();
    expect(dialogs.message).toHaveBeenCalledWith(
      expect.objectContaining({ text: 'swal.Something Went Wrong' }),
    );
  });

  it('is too late once the old one is on stage, also while the guest is asked', async () => {
    // Entry 16 vanishes while the question is open, so the first round passes the check before the
    // question and fails the one after it. In the second round 17 is first from the start, and no
    // question is asked; hence two navigations but one confirm.
    dialogs.confirm.mockImplementationOnce(async () => {
      await queue('16', null);
      return true;
    });
    for (const times of [1, 2]) {
      await choose('change');
      expect(nav.navigateRoot).toHaveBeenCalledTimes(times);
    }
    expect(dialogs.confirm).toHaveBeenCalledOnce();
    http.expectNone(() => true);
  });

  // The number says how many requests are expected. The entry of "mei" is the user's own with the
  // same song, so there are 0 requests and done is called 1 - 0 = 1 time. That of "arif" needs 1
  // request, which is refused, so done is called 0 times.
  it.each([
    ['mei', 0],
    ['arif', 1],
  ])('a party song is bought unless the guest has it already: %s', async (singeruid, requests) => {
    TestBed.inject(DataService).updateUser({ uid: 'mei' });
    await queue('17', { type: 'djsong', song: song.path_display, singeruid });
    const chosen = choose('party');
    if (requests) await answer('/user/purchaseDjSong', { success: 0 });
    await chosen;
    expect(dialogs.done).toHaveBeenCalledTimes(1 - requests);
  });

  it('goes to the booking page without names for a place that a friend has given', async () => {
    await choose('transfer');
    expect(nav.navigateForward).toHaveBeenCalledWith(
      'song-queue2?songpath=%2FEnglish%2FAda-Moon.mp4&type=transfer&key=17',
    );
  });

  it('sends nothing where the address names no entry', async () => {
    await choose('change', '');
    http.expectNone(() => true);
    expect(dialogs.message).toHaveBeenCalledOnce();
  });
});
