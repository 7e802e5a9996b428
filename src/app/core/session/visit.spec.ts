/*
 * Drives Visit with a fake backend and, for China, a fake socket, and reads the outcome from the
 * stores. A case arrives at an outlet, which makes Visit send its requests; it then answers them,
 * pushes frames, or plays a sleep or a new connection. Checking out navigates to the landing page,
 * after which the stores must be empty and the subscriptions gone. Timers are faked only for the
 * moments that need them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { Observable, Subject } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { ChinaSocketService } from '../realtime/china-socket.service';
import { SocketFrame } from '../realtime/raw-socket';
import { ChinaSongQueueItem } from '../records/outlet';
import { ChinaDataService } from './china-data.service';
import { DataService } from './data.service';
import { Visit } from './visit';

/**
 * Stands for every route, so that a navigation can end and Visit hears NavigationEnd.
 */
@Component({ template: '' })
class AnyPage {}

let http: HttpTestingController;
let newFrames: Subject<SocketFrame>;
let rooms: string[];

/**
 * Matching also takes the requests off the open list, so a later call finds only those made since.
 */
const asked = (path: string) => http.match(({ url }) => url.endsWith(path));
/**
 * Answers the latest request. With none open this throws, so each call also proves that a request
 * was made.
 */
const answer = (path: string, reply: object) => asked(path).at(-1)!.flush(reply);

/**
 * The region and location are stored before anything is injected, because Visit settles its
 * edition while it is constructed.
 */
function arrive(region: string, location: string): Visit {
  localStorage.setItem('currentRegion', region);
  localStorage.setItem('location', location);
  newFrames = new Subject();
  rooms = [];
  // Lists a room for as long as someone is subscribed to it, so that an empty list proves that all
  // were left.
  const inRoom = (room: string) =>
    new Observable<never>(() => {
      rooms.push(room);
      return () => (rooms = rooms.filter((other) => other !== room));
    });
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      provideRouter([{ path: '**', component: AnyPage }]),
      { provide: ChinaSocketService, useValue: { newFrames, inRoom, connectSocket: vi.fn() } },
    ],
  });
  http = TestBed.inject(HttpTestingController);
  // Reports a connection before the visit begins; otherwise the queue would be requested only
  // after the two seconds of connectMs.
  TestBed.inject(ChinaDataService).updateWebsocket();
  const visit = TestBed.inject(Visit);
  visit.begin();
  return visit;
}

/** The page that is left stays in view for a moment. */
async function checkOut(): Promise<void> {
  // RxJS timers run on setInterval. Nothing else is faked, so the router can finish its
  // navigation; the second then passed is slideMs.
  vi.useFakeTimers({ toFake: ['setInterval'] });
  await TestBed.inject(Router).navigateByUrl('/landing');
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
}

describe('the China outlet in the store', () => {
  let data: ChinaDataService;

  const song = (key: string, song = '') => ({ key, song, type: 'singing' }) as ChinaSongQueueItem;
  const queued = () => data.currentSongList.value.map(({ key, song }) => key + song);
  // Plays a page that comes into view again. The fake socket has no isOpen, so followQueue takes
  // the signal as its own to handle and loads the queue anew.
  const comeBack = () => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
    document.dispatchEvent(new Event('visibilitychange'));
    vi.advanceTimersByTime(1000);
    vi.useRealTimers();
  };

  beforeEach(() => {
    arrive('中国版', 'china-3');
    data = TestBed.inject(ChinaDataService);
  });

  it('has the queue whole, and keeps it with the frames, whose entries may come twice', () => {
    answer('/user/getCurrentSongList', { success: 1, data: [song('10'), song('30')] });
    newFrames.next({ action: 'newsong', data: song('20') });
    // The second entry with key 20 replaces the first, and the deletion of the unknown 99 changes
    // nothing.
    newFrames.next({ action: 'newsong', data: song('20', '!') });
    newFrames.next({ action: 'updatesong', data: song('30', '?') });
    newFrames.next({ action: 'deletesong', data: '99' });
    expect(queued()).toEqual(['10', '20!', '30?']);
    comeBack();
    // A reply without success gives no queue, so what the frames have built stays.
    answer('/user/getCurrentSongList', { success: 0 });
    expect(queued()).toEqual(['10', '20!', '30?']);
  });

  it('leaves out what is odd, and goes on', () => {
    answer('/user/getCurrentSongList', { success: 1, data: [null, { type: 'singing' }, song('10')] });
    // Six odd values for five actions make 30 frames. One that threw through the subscription
    // would end it, and the sound frame after them would be lost.
    for (const odd of [undefined, null, 5, 'text', {}, []])
      for (const action of ['newsong', 'updatesong', 'deletesong', 'updatecurrentmark', 'showmarks'])
        newFrames.next({ action, data: odd });
    newFrames.next({ action: 'newsong', data: { ...song('9'), key: 20 } });
    expect(queued()).toEqual(['10', '20']);
  });

  it('has the queue and the marks anew after a sleep and with each new connection', () => {
    const connect = () => data.updateWebsocket();
    // Each round pairs a key with what precedes its load; the first has only the arrival. The
    // marks travel inside the entries, and those of the round before must be gone.
    for (const [key, gap] of [['10'], ['20', comeBack], ['30', connect]] as [string, (() => void)?][]) {
      gap?.();
      answer('/user/getCurrentSongList', { success: 1, data: [{ ...song(key), marks: { [key]: 7 } }] });
      expect([queued(), data.currentMarks.value]).toEqual([[key], { [key]: 7 }]);
    }
  });

  it('leaves nothing behind for the next outlet', async () => {
    answer('/user/getCurrentSongList', { success: 1, data: [song('10')] });
    answer('/user/getOutletSettings', { success: 1, data: { karviobox: 1 } });
    // The room's name is the action, the country and the location joined: newsong, china, china-3.
    expect(rooms).toContain('newsongchinachina-3');
    await checkOut();
    // After leaving, neither a return to the page nor a frame may load or change anything.
    comeBack();
    newFrames.next({ action: 'newsong', data: song('20') });
    expect([rooms, queued(), asked('/user/getCurrentSongList')]).toEqual([[], [], []]);
    expect(data.outletSettings.value).toEqual({});
    expect(newFrames.observed).toBe(false);
  });
});

it('asks the outlet once, however many need it, and anew when the guest comes again or goes on to another', async () => {
  const visit = arrive('国际版', 'MA101');
  const { outletSettings, tables } = TestBed.inject(DataService);
  const settings = '/user/getOutletSettings';
  // The same location with a running subscription makes this second call return early, so only one
  // request is open.
  visit.begin();
  const [request, ...others] = asked(settings);
  request.flush({ success: 1, data: { tables: ['A1'] } });
  expect([others, tables.value]).toEqual([[], ['A1']]);

  visit.settings().subscribe();
  // Success without data is filtered out before it reaches the store, so the known tables stay.
  answer(settings, { success: 1 });
  expect(outletSettings.value).toEqual({ tables: ['A1'] });

  await checkOut();
  expect(outletSettings.value).toEqual({});
  // The location is the same, but leaving closed the subscription, so the outlet is asked again.
  visit.begin();
  expect(asked(settings)).toHaveLength(1);
  localStorage.setItem('location', 'MA103');
  // Here the subscription still runs; the changed location alone causes the new request.
  visit.begin();
  expect(asked(settings)).toHaveLength(1);
});
