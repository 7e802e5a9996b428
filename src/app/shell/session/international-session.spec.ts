/*
 * Attaches the real session to a fake database, fake sockets and a testing HTTP backend, and looks
 * at what it opens, loads and leaves behind. The fakes keep count in `rooms` and in the listeners
 * of the database, so that a session that ends can be checked for leftovers. Each test starts with
 * `attach`, which sets the country, begins a scope and attaches a user in it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, Observable } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { FakeDatabase } from '../../../testing/fake-database';
import { held, publish } from '../../core/held';
import { socketReopened } from '../../core/missed';
import { FcmService } from '../../core/notices/fcm.service';
import { RealtimeDatabase } from '../../core/realtime/database';
import { LiveEventService } from '../../core/realtime/live-event.service';
import { SocketService } from '../../core/realtime/socket.service';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { DataService } from '../../core/session/data.service';
import { SessionScope } from '../../core/session/session-scope';
import { ResultPages } from '../../core/navigation/result-pages';
import { UserLoader } from '../../core/user/user-loader';
import { InAppNotices } from '../notices/in-app-notices';
import { InternationalSession } from './international-session';
import { Receipts } from './receipts';

describe('the session of a user', () => {
  let rooms: string[];
  let database: FakeDatabase;
  let data: DataService;
  const open = vi.fn();
  const loadUser = vi.fn();
  const loadRecord = vi.fn();
  const liveEvents = { isConnected$: held(false), connect: vi.fn(), disconnect: vi.fn(), subscribe: vi.fn() };

  // Rooms, database and providers are new for each test; the mock functions are shared, so their
  // calls have to be cleared.
  beforeEach(() => {
    vi.clearAllMocks();
    rooms = [];
    database = new FakeDatabase();
    const leave = (room: string) => (rooms = rooms.filter((other) => other !== room));
    // Being in a raw room lasts as long as the subscription: the room is listed on subscribing and
    // gone on unsubscribing. The prefix tells it from the room of the same user on the other
    // socket, which is joined and left by calls.
    const inRoom = (room: string) =>
      new Observable<never>(() => {
        rooms.push(`raw ${room}`);
        return () => leave(`raw ${room}`);
      });
    const socket = {
      joinSocketRoom: (room: string) => rooms.push(room),
      leaveRoom: leave,
      socketUser: () => NEVER,
      rejoinRooms: vi.fn(),
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: { navigateRoot: vi.fn() } },
        { provide: RealtimeDatabase, useValue: database },
        { provide: WebsocketService, useValue: { connectSocket: vi.fn(), inRoom } },
        { provide: SocketService, useValue: socket },
        { provide: LiveEventService, useValue: liveEvents },
        { provide: UserLoader, useValue: { loadUser, loadRecord } },
        { provide: Receipts, useValue: { follow: () => NEVER } },
        { provide: ResultPages, useValue: { open } },
        { provide: FcmService, useValue: { initFCM: vi.fn(), fcmSubscribe: vi.fn() } },
        { provide: InAppNotices, useValue: { follow: () => NEVER } },
      ],
    });
    data = TestBed.inject(DataService);
  });

  // Called a second time, it begins a new scope without ending the old one by hand: `begin` has to
  // do that.
  function attach(uid: string): void {
    data.updateCountry('malaysia');
    TestBed.inject(SessionScope).begin();
    TestBed.inject(InternationalSession).attach(uid);
  }

  it('ends whole when another begins', () => {
    attach('7');
    publish(liveEvents.isConnected$, true);
    expect(rooms.toSorted()).toEqual(['7', 'raw 7']);
    // A number taken while the first session runs. The second must arrive at the same one: a
    // higher number would mean that listeners of the first are still there.
    const { listeners } = database;
    const http = TestBed.inject(HttpTestingController);
    // `match` takes the requests off the backend's list, but each one still shows later whether it
    // was cancelled.
    const late = http.match(() => true);

    attach('8');
    expect(rooms.toSorted()).toEqual(['8', 'raw 8']);
    expect(database.listeners).toBe(listeners);
    // Only requests to the app's own API have to be cancelled with the session; others may go on.
    expect(late.filter(({ request, cancelled }) => request.url.startsWith(apiBaseUrl) && !cancelled)).toEqual(
      [],
    );
    // The award is for the user who has left, so no page may open for it.
    database.set('users/7/topsingernoti', { season: 1 });
    expect(open).not.toHaveBeenCalled();

    TestBed.inject(SessionScope).end();
    expect(rooms).toEqual([]);
    // What the constructor subscribes to isn't added to the scope, so a listener may outlast the
    // session.
    expect(database.listeners).toBe(1);
  });

  it('loads a country’s own things once for each country, and the record again after a sleep', () => {
    vi.useFakeTimers();
    attach('7');
    // The same country again must not load anything; that is why `loadUser` is expected twice
    // after three updates.
    data.updateCountry('malaysia');
    data.updateCountry('singapore');
    socketReopened();
    vi.advanceTimersByTime(1_000);
    vi.useRealTimers();
    expect(loadUser.mock.calls).toEqual([['malaysia'], ['singapore']]);
    // Malaysia was left before the socket reopened, so its record isn't loaded again.
    expect(loadRecord.mock.calls).toEqual([['singapore']]);
    database.set('countries/singapore/membershipPackage/a', { id: 'a', name: 'Gold' });
    expect(data.membershipInfo.value).toEqual([{ id: 'a', name: 'Gold' }]);
  });

  it('takes an award away once the guest has seen it', async () => {
    // The promise of `open` stands for the guest having seen the page; the award may go only after
    // that.
    open.mockResolvedValueOnce(true);
    attach('7');
    const award = { season: 2, total: 900, money: 12, outlet: 'R & B', country: 'malaysia' };
    database.set('users/7/topcontributornoti', award);
    const { season, outlet, country } = award;
    // The page has names of its own: `total` becomes `point`, `money` becomes `earn`, and the node
    // of the contributor gives the type `gifter`.
    const query = { season, type: 'gifter', point: 900, earn: 12, outlet, country };
    expect(open).toHaveBeenCalledExactlyOnceWith('leaderboard-popup', query);
    // The award goes only after the promise has resolved, so the test has to wait for it.
    await vi.waitFor(() => expect(database.read('users/7/topcontributornoti')).toBeUndefined());
  });

  it('does not list a blocked user twice', () => {
    const row = (blockuid: string) => ({ blockuid, name: '', picture: '' });
    // The second reply repeats user 1 and adds user 2: three rows come in, two may stay.
    for (const blockedUser of [[row('1')], [row('1'), row('2')]]) {
      attach('7');
      // Flushing a cancelled request throws, so those that ended with an earlier session are left
      // out.
      TestBed.inject(HttpTestingController)
        .match(`${apiBaseUrl}/api/getBlockedUsers`)
        .filter(({ cancelled }) => !cancelled)
        .forEach((request) => request.flush({ success: 1, blockedUser }));
    }
    expect(data.blockUserInfo.value.map(({ blockuid }) => blockuid)).toEqual(['1', '2']);
  });
});
