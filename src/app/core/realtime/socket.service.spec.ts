/*
 * Runs SocketService against a fake Socket.IO client. The fake keeps the handlers that the service
 * registers, so a test plays the server by calling them through `server`, and reads what was sent
 * from `server.emitted`. The service loads the library with a dynamic import, so a test has to let
 * that settle before it connects or pushes. Pushed records then travel through the real
 * DataService, whose values are checked.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { TokenService } from '../account/token.service';
import { loadInto } from '../held';
import { UserInfo } from '../records/user';
import { DataService } from '../session/data.service';
import { SessionScope } from '../session/session-scope';
import { SocketService } from './socket.service';

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this object.
 */
const server = vi.hoisted(() => ({
  connected: false,
  emitted: [] as string[],
  connect: () => undefined as void,
  reconnect: () => undefined as void,
  push: (_event: string, _body?: object) => undefined as void,
}));

vi.mock('socket.io-client', () => ({
  io: () => ({
    // A getter, since the service asks for it at each send; a copied value would stay false.
    get connected() {
      return server.connected;
    },
    // Keeps the last handler whatever the event's name, which suffices while the service registers
    // only "connect" here.
    on: (_event: string, rejoin: () => void) => (server.connect = rejoin),
    onAny: (listener: typeof server.push) => (server.push = listener),
    io: { on: (_event: string, tell: () => void) => (server.reconnect = tell) },
    emit: (action: string, room: string) => server.emitted.push(`${action} ${room}`),
  }),
}));

function connect(): void {
  // Set before the handler runs: rejoining goes through `tell`, which sends nothing while this is
  // false.
  server.connected = true;
  server.connect();
}

const user: UserInfo = { uid: '7', kgem_balance: 50, svip_level: 0, user_level: 0 };
const svip = [{ level: 0, kgem_from: 100, maintain: 0, svip_badge: 'none' }];
/**
 * Tier 0 fits the user's `user_level` of 0. A record whose level is not in the library is filtered
 * out and not stored.
 */
const levels = [{ tier: 0, name: 'Newcomer', badge: 'n', bonus: 100, kpoint_from: 0 }];

let client: SocketService;
let store: DataService;

beforeEach(() => {
  // `server` outlives a single test, so its state is put back by hand.
  server.connected = false;
  server.emitted = [];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: NavController, useValue: { navigateRoot: () => undefined } },
    ],
  });
  client = TestBed.inject(SocketService);
  store = TestBed.inject(DataService);
  TestBed.inject(SessionScope).begin();
});

it('joins the rooms that were asked for before the library arrived, and again after a reconnect', async () => {
  client.joinSocketRoom('7');
  client.joinSocketRoom('chat1');
  client.leaveRoom('chat1');
  await vi.dynamicImportSettled();
  connect();
  connect();
  expect(server.emitted).toEqual(['joinRoom 7', 'joinRoom 7']);
});

it('gives every page the messages that come while it listens', async () => {
  const heard: string[] = [];
  const first = client.socketChat<{ text: string }>().subscribe(({ text }) => heard.push(`first ${text}`));
  client.socketChat<{ text: string }>().subscribe(({ text }) => heard.push(`second ${text}`));
  await vi.dynamicImportSettled();
  server.push('newmessage');
  server.push('newmessage', { msg: { text: 'a' } });
  first.unsubscribe();
  server.push('newmessage', { msg: { text: 'b' } });
  server.push('allnewmessage', { msg: { text: 'c' } });
  expect(heard).toEqual(['first a', 'second a', 'second b']);
});

describe('the record that the backend pushes', () => {
  beforeEach(async () => {
    await vi.dynamicImportSettled();
    client.socketUser();
    // Finds the first subscription still open and adds none.
    client.socketUser();
  });

  it('sets the balances at once and waits for the level tables', () => {
    const published: UserInfo[] = [];
    store.userInfo.subscribe((record) => published.push(record));
    server.push('upsertuser', { msg: user });
    // The one published value is the store's initial one; the record itself still waits, though
    // its balance of 50 is set.
    expect([store.kgemBalance.value, published.length]).toEqual([50, 1]);
    store.updateSvip(svip);
    store.updateUserLevelLibrary(levels);
    expect(published).toHaveLength(2);
    expect(published[1]).toMatchObject({
      ...user,
      svip_current_level_kgem: 100,
      user_level_name: 'Newcomer',
    });
  });

  it('keeps what has changed since, and is not undone by an answer that was asked for before', () => {
    store.updateSvip(svip);
    store.updateUserLevelLibrary(levels);
    const answer = new Subject<UserInfo>();
    answer.pipe(loadInto(store.userInfo, (record) => record)).subscribe();
    server.push('upsertuser', { msg: { ...user, name: 'New' } });
    store.changeUser({ svip_total_kgem: 77 });
    // A new table must not place the pushed record again, which would undo the 77.
    store.updateSvip([...svip]);
    answer.next({ ...user, name: 'Old', svip_total_kgem: 5 });
    expect(store.userInfo.value).toMatchObject({ name: 'New', svip_total_kgem: 77 });
  });

  const newer = {
    'after a sleep': () => {
      vi.useFakeTimers();
      server.reconnect();
      vi.advanceTimersByTime(1_000);
      vi.useRealTimers();
    },
    'in another country': () => store.updateCountry('singapore'),
  };

  it.each(Object.entries(newer))('gives way to the record that is asked for %s', (_, ask) => {
    server.push('upsertuser', { msg: { ...user, membershipid: 1 } });
    ask();
    store.updateUser({ ...user, membershipid: 2 });
    // The tables come last: were record 1 still waiting, it would now replace record 2.
    store.updateSvip(svip);
    store.updateUserLevelLibrary(levels);
    expect(store.userInfo.value.membershipid).toBe(2);
    // The stream was started afresh, not ended, so with both tables filled record 3 is stored at
    // once.
    server.push('upsertuser', { msg: { ...user, membershipid: 3 } });
    expect(store.userInfo.value.membershipid).toBe(3);
  });

  it('ends with the session: nothing of it reaches the next user', () => {
    server.push('upsertuser', { msg: user });
    TestBed.inject(TokenService).logout();
    // Clears the 50 that the first push has set, so a balance at the end could only come from a
    // leftover.
    store.forgetUser();
    server.push('upsertuser', { msg: user });
    TestBed.inject(SessionScope).begin();
    client.socketUser();
    store.updateSvip(svip);
    store.updateUserLevelLibrary(levels);
    expect([store.kgemBalance.value, store.userInfo.value]).toEqual([0, {}]);
  });
});
