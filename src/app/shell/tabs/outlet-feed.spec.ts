/*
 * Drives a ChinaFeed with a hand-fed socket and a mock backend, and reads the results from the
 * store. Every test begins already subscribed, because beforeEach calls follow(), so the first
 * requests are waiting to be answered. Frames are pushed through newFrames, replies go out through
 * answer(), and comeBack() plays the return to the app.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, Subscription } from 'rxjs';
import { Edition } from '../../core/edition';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { ChinaFeed } from './china-feed';

describe('the China outlet in the store', () => {
  // One subject serves all the tests, so each must give up its subscription, or an old feed would
  // hear the next test's frames.
  const newFrames = new Subject<SocketFrame>();
  const getNewUserInfo = vi.fn();
  let rooms: string[];
  let http: HttpTestingController;
  let data: ChinaDataService;
  let feed: ChinaFeed;
  let following: Subscription;

  const song = (key: string, song = '') => ({ key, song, type: 'singing' }) as ChinaSongQueueItem;
  // match() also takes the requests it finds off the list of open ones, so each call sees only
  // those made since the last.
  const asked = (path: string) => http.match(({ url }) => url.endsWith(path));
  // Replies to the latest request for the path and fails when there is none.
  const answer = (path: string, reply: object) => asked(path).at(-1)!.flush(reply);
  // Joins key and title, so that one string shows both place and version: key 20 with title !
  // reads 20!.
  const queued = () => data.currentSongList.value.map(({ key, song }) => key + song);
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));

  beforeEach(() => {
    rooms = [];
    // Has to be set before the feed is created, as the place is part of the room names.
    localStorage.setItem('location', 'china-3');
    // Never emits; it only keeps the list of rooms, entering on subscription and leaving on
    // teardown.
    const inRoom = (room: string) =>
      new Observable<never>(() => {
        rooms.push(room);
        return () => (rooms = rooms.filter((other) => other !== room));
      });
    TestBed.configureTestingModule({
      providers: [
        ChinaFeed,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: Edition, useValue: { is: () => true, api: '', country: () => 'china' } },
        { provide: ChinaSocketService, useValue: { newFrames, inRoom, connectSocket: vi.fn() } },
        { provide: ChinaUserLoader, useValue: { getNewUserInfo } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    data = TestBed.inject(ChinaDataService);
    feed = TestBed.inject(ChinaFeed);
    following = feed.follow().subscribe();
  });

  afterEach(() => {
    following.unsubscribe();
    localStorage.clear();
  });

  it('has the queue whole, and keeps it with the frames, whose entries may come twice', () => {
    answer('/user/getCurrentSongList', { success: 1, data: [song('10'), song('30')] });
    // Key 20 is expected between 10 and 30, not at the end. Its second coming replaces the first,
    // and deleting the unknown 99 changes nothing.
    newFrames.next({ action: 'newsong', data: song('20') });
    newFrames.next({ action: 'newsong', data: song('20', '!') });
    newFrames.next({ action: 'updatesong', data: song('30', '?') });
    newFrames.next({ action: 'deletesong', data: '99' });
    expect(queued()).toEqual(['10', '20!', '30?']);
    comeBack();
    // A refused reply must not empty the queue that is already known.
    answer('/user/getCurrentSongList', { success: 0 });
    expect(queued()).toEqual(['10', '20!', '30?']);
  });

  it('leaves out what is odd, and goes on', () => {
    answer('/user/getCurrentSongList', { success: 1, data: [null, { type: 'singing' }, song('10')] });
    // Thirty frames, six odd values for each of five actions. An error in one of them must not end
    // the stream, which the good frame after the loop proves.
    for (const odd of [undefined, null, 5, 'text', {}, []])
      for (const action of ['newsong', 'updatesong', 'deletesong', 'updatecurrentmark', 'showmarks'])
        newFrames.next({ action, data: odd });
    // The key is a number here, not text, and the entry still has to be taken in behind 10.
    newFrames.next({ action: 'newsong', data: { ...song('9'), key: 20 } });
    expect(queued()).toEqual(['10', '20']);
  });

  it('has the queue and the marks anew after a sleep and with each new connection', () => {
    const connect = () => data.updateWebsocket();
    // The first row has no gap and answers the request made on subscribing. The other two must
    // each cause a new request, and the reply replaces both queue and marks: after the second
    // round only 20 is left.
    for (const [key, gap] of [['10'], ['20', comeBack], ['30', connect]] as [string, (() => void)?][]) {
      gap?.();
      answer('/user/getCurrentSongList', { success: 1, data: [{ ...song(key), marks: { [key]: 7 } }] });
      expect([queued(), data.currentMarks.value]).toEqual([[key], { [key]: 7 }]);
    }
  });

  it('offers SING until the outlet says that nobody sings there', () => {
    expect(feed.sings()).toBe(true);
    answer('/user/getOutletSettings', { success: 1, data: { nosing: 0 } });
    expect(feed.sings()).toBe(true);
    TestBed.inject(ChinaFeed).getOutletSettings().subscribe();
    answer('/user/getOutletSettings', { success: 1, data: {} });
    expect(feed.sings()).toBe(false);
  });

  it('leaves nothing behind for the next outlet', () => {
    answer('/user/getCurrentSongList', { success: 1, data: [song('10')] });
    // Something has to be stored first, or the empty settings at the end would prove nothing.
    answer('/user/getOutletSettings', { success: 1, data: { karviobox: 1 } });
    expect(rooms).toContain('newsongchinachina-3');
    following.unsubscribe();
    // After the end, neither the return to the app nor a new frame may have any effect: no rooms,
    // no queue, no further request.
    comeBack();
    newFrames.next({ action: 'newsong', data: song('20') });
    expect([rooms, queued(), asked('/user/getCurrentSongList')]).toEqual([[], [], []]);
    expect(data.outletSettings.value).toEqual({});
    expect(newFrames.observed).toBe(false);
  });
});
