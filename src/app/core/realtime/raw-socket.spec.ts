/*
 * Drives both editions of RawSocket through a fake WebSocket and fake timers, so that closes,
 * wake-ups and delays happen exactly when a test says so. Every socket the code constructs lands
 * in one static list, from which the tests pick the newest or an older one to open, close or feed
 * with frames. The sleep tests rely on two sockets living side by side: the former stays audible
 * until two seconds after the new one opens. Time and visibility are global, so they are set up
 * before and restored after each test.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { TokenService } from '../account/token.service';
import { ChinaDataService } from '../session/china-data.service';
import { DataService } from '../session/data.service';
import { ChinaSocketService } from './china-socket.service';
import { RawSocket, SocketFrame } from './raw-socket';
import { WebsocketService } from './websocket.service';

/**
 * Nothing happens by itself: a socket stays at state 0 until a test calls `open`, and frames
 * arrive by calling `onmessage`.
 */
class FakeSocket {
  /**
   * The code under test compares with `WebSocket.OPEN`, which resolves to this once the global is
   * stubbed.
   */
  static readonly OPEN = 1;
  static all: FakeSocket[] = [];
  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: string }) => void;

  constructor() {
    FakeSocket.all.push(this);
  }

  open(): void {
    this.readyState = 1;
    this.onopen?.();
  }

  send(text: string): void {
    this.sent.push(text);
  }

  /**
   * Calls `onclose` synchronously, where a browser does so later; the code must therefore have
   * made its replacement current before it closes the old socket.
   */
  close(): void {
    this.readyState = 3;
    this.onclose?.();
  }
}

const latest = () => FakeSocket.all[FakeSocket.all.length - 1];
const join = (roomName: string) => JSON.stringify({ action: 'joinRoom', roomName });
const leave = (roomName: string) => JSON.stringify({ action: 'leaveRoom', roomName });

/**
 * The event is sent even if the state stays the same, so `setHidden(false)` alone acts as a
 * wake-up.
 */
function setHidden(hidden: boolean): void {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(hidden ? 'hidden' : 'visible');
  document.dispatchEvent(new Event('visibilitychange'));
}

beforeEach(() => {
  vi.useFakeTimers();
  FakeSocket.all = [];
  vi.stubGlobal('WebSocket', FakeSocket);
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: NavController, useValue: { navigateRoot: vi.fn() } }],
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function connected<T extends RawSocket>(type: new () => T): T {
  const client = TestBed.inject(type);
  client.connectSocket();
  latest().open();
  return client;
}

describe('a lost connection', () => {
  it('comes back 3 seconds later in the international edition, in the background too', () => {
    connected(WebsocketService);
    setHidden(true);
    latest().close();
    // One millisecond short of the delay, so the next step pins it to exactly 3,000.
    vi.advanceTimersByTime(2_999);
    expect(FakeSocket.all).toHaveLength(1);
    vi.advanceTimersByTime(1);
    expect(FakeSocket.all).toHaveLength(2);
  });

  it('comes back in the China edition once the app is in front', () => {
    connected(ChinaSocketService);
    setHidden(true);
    latest().close();
    // Long enough for two ticks of the 30-second ping timer, which must not reconnect in the
    // background either.
    vi.advanceTimersByTime(60_000);
    expect(FakeSocket.all).toHaveLength(1);
    setHidden(false);
    expect(FakeSocket.all).toHaveLength(2);
  });

  // The timer of the pings starts with the first attempt and not with the first opening, so it can
  // look for a socket that has never been open.
  it('is looked for again when the service was down at launch', () => {
    TestBed.inject(ChinaSocketService).connectSocket();
    latest().close();
    vi.advanceTimersByTime(30_000);
    expect(FakeSocket.all).toHaveLength(2);
  });

  it('does not break the one that has replaced it', () => {
    const client = TestBed.inject(WebsocketService);
    client.connectSocket();
    // The first socket is not open yet, so it is closed and replaced. Its `onclose` finds that it
    // is no longer current and must not schedule a reconnect, which the ten seconds would reveal.
    client.connectSocket();
    vi.advanceTimersByTime(10_000);
    expect(FakeSocket.all).toHaveLength(2);
    expect(client.socket).toBe(latest());
  });
});

// Ticks at 30 and 60 seconds send two pings; the two ticks after that fall into the background and
// send none.
it('pings every 30 seconds, not while the app is in the background', () => {
  connected(WebsocketService);
  vi.advanceTimersByTime(60_000);
  setHidden(true);
  vi.advanceTimersByTime(60_000);
  expect(latest().sent).toEqual(['{"action":"ping"}', '{"action":"ping"}']);
});

describe('after a sleep', () => {
  const wake = () => setHidden(false);
  const receive = (socket: FakeSocket, action: string) =>
    socket.onmessage?.({ data: JSON.stringify({ action }) });

  it('a new connection takes over from one that may be dead, and no frame is lost or heard twice', () => {
    const client = connected(ChinaSocketService);
    client.inRoom('7').subscribe();
    const heard: unknown[] = [];
    client.newFrames.subscribe(({ action }) => heard.push(action));
    const [old] = FakeSocket.all;
    wake();
    // The new socket is not open yet, so this frame can come from the old one alone and is passed
    // on without waiting for a repeat.
    receive(old, 'topup');
    expect([FakeSocket.all.length, old.readyState]).toEqual([2, FakeSocket.OPEN]);
    latest().open();
    expect(latest().sent).toEqual([join('7')]);
    // The server may not know the new one yet, then it tells both.
    for (const action of ['bought', 'newsong', 'newsong']) receive(old, action);
    // The two `newsong` frames repeat what the old socket told and are dropped one for one.
    // `deletesong` comes first from the new socket, so the repeat from the old one is dropped: it
    // works in both directions.
    for (const action of ['newsong', 'newsong', 'deletesong']) receive(latest(), action);
    receive(old, 'deletesong');
    expect(heard).toEqual(['topup', 'bought', 'newsong', 'newsong', 'deletesong']);
    // The former socket is closed two seconds after the opening of the new one; from then on a
    // `newsong` is news again.
    vi.advanceTimersByTime(2_000);
    receive(latest(), 'newsong');
    expect([heard.length, old.readyState]).toEqual([6, 3]);
  });

  it('a frame counts once that the old one tells as it goes, and the new one a moment later', () => {
    const client = connected(WebsocketService);
    const [old] = FakeSocket.all;
    wake();
    latest().open();
    const heard = vi.fn();
    client.newFrames.subscribe(heard);
    // The old socket tells its frame 10 ms before it is closed at 2,000 ms, and the new one
    // repeats it at 2,010 ms. What is expected twice must therefore outlive the former socket.
    vi.advanceTimersByTime(1_990);
    receive(old, 'point_transaction');
    vi.advanceTimersByTime(20);
    receive(latest(), 'point_transaction');
    expect(heard).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1_000);
    receive(latest(), 'point_transaction');
    expect(heard).toHaveBeenCalledTimes(2);
  });

  // Six frames per round stand for four gifts: those at 490 and 2,050 ms repeat the ones at 400
  // and 1,900 ms. The texts are equal, so the time between frames has to tell a repeat from
  // another gift. The second round starts at once, to show that nothing left over from the first
  // swallows a gift.
  it('equal gifts count one by one, also when the next sleep follows at once', () => {
    const client = connected(WebsocketService);
    const heard = vi.fn();
    client.newFrames.subscribe(heard);
    for (let sleeps = 1; sleeps <= 2; sleeps++) {
      const old = latest();
      wake();
      latest().open();
      // The first of them came before the new connection was in its rooms.
      receive(old, 'gift');
      vi.advanceTimersByTime(400);
      receive(old, 'gift');
      vi.advanceTimersByTime(90);
      receive(latest(), 'gift');
      vi.advanceTimersByTime(110);
      receive(latest(), 'gift');
      vi.advanceTimersByTime(1_300);
      receive(old, 'gift');
      vi.advanceTimersByTime(150);
      receive(latest(), 'gift');
      expect(heard).toHaveBeenCalledTimes(4 * sleeps);
    }
  });

  it('the old one is heard for as long as no new one opens', () => {
    const client = connected(WebsocketService);
    const [old] = FakeSocket.all;
    wake();
    // The replacement fails before it opens, so the two seconds of the former socket have not
    // begun and it stays in use.
    latest().close();
    receive(old, 'topup');
    expect(client.socketObserve.value).toEqual({ action: 'topup' });
    // The third socket replaces one that was not open, which leaves the former untouched until the
    // new opening starts its two seconds.
    vi.advanceTimersByTime(3_000);
    latest().open();
    vi.advanceTimersByTime(2_000);
    expect([FakeSocket.all.length, old.readyState, client.socket]).toEqual([3, 3, latest()]);
  });
});

describe('rooms', () => {
  // Joins are counted per room: after two joins the first leave sends nothing, and the second
  // sends the leave frame.
  it('end with their last leave, and all with the session', () => {
    const client = connected(ChinaSocketService);
    client.joinSocketRoom('chat');
    client.joinSocketRoom('chat');
    client.leaveRoom('chat');
    expect([client.joinedRooms, latest().sent]).toEqual([['chat'], [join('chat'), join('chat')]]);
    client.leaveRoom('chat');
    client.joinSocketRoom('7');
    // Cleared so that the check sees just what the sign-out sends.
    latest().sent = [];
    TestBed.inject(TokenService).logout();
    expect([client.joinedRooms, latest().sent]).toEqual([[], [leave('7')]]);
  });

  // The subscription comes before the connection, and a join is sent only on an open socket. The
  // opening empties the list of rooms and signals the store, upon which the subscription joins
  // again; without the emptying, the room would count twice and one unsubscribe would not leave
  // it.
  it('that are subscribed survive a reconnect and are counted once', () => {
    const client = TestBed.inject(ChinaSocketService);
    const stay = client.inRoom('guild7').subscribe();
    client.connectSocket();
    latest().open();
    latest().close();
    client.connectSocket();
    latest().open();
    expect([client.joinedRooms, latest().sent]).toEqual([['guild7'], [join('guild7')]]);
    stay.unsubscribe();
    expect([client.joinedRooms, latest().sent]).toEqual([[], [join('guild7'), leave('guild7')]]);
  });
});

// The subscribed rooms wait for this signal, so it must reach the store of the same edition and
// leave the other at 0.
it('tells the store of its own edition that it is open', () => {
  connected(ChinaSocketService);
  expect(TestBed.inject(ChinaDataService).websocketSubscribe.value).toBeGreaterThan(0);
  expect(TestBed.inject(DataService).websocketSubscribe.value).toBe(0);
});

it('passes on what is JSON; who acts on frames gets none from before', () => {
  const client = connected(WebsocketService);
  // Arrives before anyone subscribes: `socketObserve` replays it to a late subscriber, `newFrames`
  // skips it.
  latest().onmessage?.({ data: '{"action":"showmarks","data":{}}' });
  const seen: SocketFrame[] = [];
  const acted: SocketFrame[] = [];
  client.socketObserve.subscribe((frame) => seen.push(frame));
  client.newFrames.subscribe((frame) => acted.push(frame));
  // The first text does not parse and the second parses to something that is no record; both are
  // dropped without ending the stream for the third.
  for (const data of ['no json', 'null', '{"action":"newsong"}']) latest().onmessage?.({ data });
  expect(seen.map(({ action }) => action)).toEqual(['showmarks', 'newsong']);
  expect(acted.map(({ action }) => action)).toEqual(['newsong']);
});
