/*
 * Runs the China booking service against a fake backend, with navigation and dialogs replaced by
 * spies. The session data is real: each test starts with prices and a queue of two entries, and
 * adds gems or queue changes as it needs them. A shared helper chooses a song, answers the one
 * request that follows and lets the waiting time pass. The tests then look at the pages opened,
 * the messages shown and the body sent.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeRouter } from '../../testing/fake-router';
import { runAs } from '../../testing/run-as';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { Dialogs } from '../core/overlays/dialogs';
import { ChinaDataService } from '../core/session/china-data.service';
import { SlotKind } from '../shared/outlet/slot-kinds';
import { ChinaSongBooking } from './china-song-booking';
import { SongItem } from './song-item';

const song: SongItem = {
  path_display: '/Mandarin/林半夏-月亮.mp4',
  songName: '月亮',
  singerName: '林半夏',
  thumbnail: 'https://pictures.example/1?a=1&key=2',
};

describe('a song chosen in the China edition', () => {
  const nav = { navigateForward: vi.fn(async () => true), navigateRoot: vi.fn(async () => true) };
  const dialogs = {
    message: vi.fn(async () => undefined),
    confirm: vi.fn(),
    load: () => () => undefined,
    done: vi.fn(),
  };
  let booking: ChinaSongBooking;
  let http: HttpTestingController;

  beforeEach(() => {
    // This forgets the recorded calls but keeps the functions given to the spies. The confirmation
    // has no such function and gets its answer below.
    vi.clearAllMocks();
    vi.useFakeTimers();
    dialogs.confirm.mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: nav },
        { provide: Router, useValue: fakeRouter('/china-song-list') },
        { provide: Dialogs, useValue: dialogs },
      ],
    });
    runAs('china');
    booking = TestBed.inject(ChinaSongBooking);
    http = TestBed.inject(HttpTestingController);
    const outlet = TestBed.inject(ChinaDataService);
    // Replacing a song costs 30 and a DJ song 50; the cases below rely on both numbers.
    outlet.updateOuletSettings({ specialSongPrice: { change_song: 30, djsong: 50 } });
    outlet.loadSongQueue(['16', '17'].map((key) => ({ key, type: 'singing' })));
  });

  afterEach(() => vi.useRealTimers());

  // Plays one whole booking and returns the body that was sent. The path is matched by its ending,
  // so the server's address does not matter.
  async function choose(kind: SlotKind, path: string, reply: object | 'fails') {
    // Not awaited yet, since the promise can settle only after the reply that is given further
    // down.
    const chosen = booking.choose(song, { kind, key: '17', uid: '' });
    // Lets pending promises run, so that the request exists before it is looked for.
    await vi.advanceTimersByTimeAsync(0);
    const request = http.expectOne(({ url }) => url.endsWith(path));
    if (reply === 'fails') request.error(new ProgressEvent('error'));
    else request.flush(reply);
    // The fake clock must be moved by hand, or a step that waits on a timer would never finish.
    await vi.advanceTimersByTimeAsync(2500);
    await chosen;
    return request.request.body;
  }

  // The picture's own address holds an ampersand and a "key". Unescaped, the thumbnail would be
  // cut off at the ampersand and the comparison would fail. The undefined pass does not appear
  // among the parameters.
  it('goes to the booking page, its picture unable to change the rest of the address', async () => {
    await choose('express', '/user/checkMic', { success: 1 });
    const [[address]] = nav.navigateForward.mock.calls as unknown as string[][];
    const query = new URL(address, 'http://app.example').searchParams;
    expect(Object.fromEntries(query)).toEqual({
      songpath: song.path_display,
      type: 'express_pass',
      thumbnail: song.thumbnail,
      key: '17',
      uid: '',
    });
  });

  // Reply, gems owned, page expected and message expected. A "success" of true completes the
  // change, but 1 does not: with 0 gems against a price of 30 it leads to the shop, and with 30
  // gems it only shows an error.
  const changes = [
    [{ success: true }, 0, 'china-tabs/china-home', undefined],
    [{ success: 1 }, 0, 'china-package2', { title: 'swal.Not enough K Gem' }],
    [{ success: 1 }, 30, undefined, { text: 'swal.Something Went Wrong' }],
    ['fails', 0, undefined, { text: 'swal.Something Went Wrong' }],
  ] as const;
  for (const [reply, gems, page, message] of changes) {
    it(`replaces a queued song with ${gems} gems, answered ${JSON.stringify(reply)}`, async () => {
      TestBed.inject(ChinaDataService).initializeKGEMBalance(gems);
      await choose('change', '/user/updateSong', reply);
      // Calls of both kinds of navigation are joined, so a second, unexpected page would fail the
      // test too.
      const opened = [...nav.navigateForward.mock.calls, ...nav.navigateRoot.mock.calls].flat();
      expect(opened).toEqual(page ? [page] : []);
      if (message) expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining(message));
    });
  }

  // The first attempt ends without a reply. The queue then shows the chosen song in entry 17,
  // under a longer path with the same ending, and the second attempt goes home without a new
  // request.
  it('goes by the queue when an answer is lost, so that nobody pays twice', async () => {
    const data = TestBed.inject(ChinaDataService);
    await choose('change', '/user/updateSong', 'fails');
    expect(nav.navigateRoot).not.toHaveBeenCalled();
    data.updateSongQueue({ key: '17', type: 'singing', song: `D:/Songs${song.path_display}` });
    // Called directly, because the helper insists on a request and none may go out here.
    await booking.choose(song, { kind: 'change', key: '17', uid: '' });
    expect(nav.navigateRoot).toHaveBeenCalledWith('china-tabs/china-home');
    http.verify();
  });

  // The second half removes the prices: without one the guest is not asked again, the count of
  // confirmations stays at 1, and no request is left open.
  it('buys a DJ song once the price is agreed to, and leads to the shop without the means', async () => {
    const body = await choose('party', '/user/grabSong', { success: 0, message: 'swal.poor', nomoney: 1 });
    expect(body).toMatchObject({ song: song.path_display, slot: 'single', type: 'djsong', key: '17' });
    expect(dialogs.confirm).toHaveBeenCalledWith(
      expect.objectContaining({ text: expect.stringContaining('50') }),
    );
    expect(nav.navigateForward).toHaveBeenCalledWith('china-package2');

    TestBed.inject(ChinaDataService).updateOuletSettings({});
    await booking.choose(song, { kind: 'party', key: '17', uid: '' });
    expect(dialogs.confirm).toHaveBeenCalledTimes(1);
    http.verify();
  });
});
