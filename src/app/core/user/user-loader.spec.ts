import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { apiBaseUrl } from '../../../environments/environment';
import { FakeDatabase } from '../../../testing/fake-database';
import { TokenService } from '../account/token.service';
import { Dialogs } from '../helper/dialogs';
import { RealtimeDatabase } from '../realtime/database';
import { UserInfo } from '../records/user';
import { DataService } from '../session/data.service';
import { SessionScope } from '../session/session-scope';
import { UserLoader } from './user-loader';

@Component({ template: '' })
class AnyPage {}

const svipTable = {
  a: { level: 1, kgem_from: 1_000, maintain: 300, svip_badge: 'silver' },
  b: { level: 0, kgem_from: 0, maintain: 0, svip_badge: 'none' },
};

let database: FakeDatabase;
let store: DataService;
let loader: UserLoader;
let opened: string[];
let sheet: { backdropDismiss: boolean; dismiss: ReturnType<typeof vi.fn> };

beforeEach(async () => {
  database = new FakeDatabase();
  sheet = { backdropDismiss: true, dismiss: vi.fn() };
  opened = [];
  const nav = {
    navigateForward: (url: string) => {
      opened.push(url);
      return TestBed.inject(Router).navigateByUrl(url);
    },
    navigateRoot: () => undefined,
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter(
        [
          'tabs/home',
          'topup-success',
          'transfer-receive',
          'topup-level',
          'my-subscription-detail',
          'login-new',
        ].map((path) => ({ path, component: AnyPage })),
      ),
      { provide: NavController, useValue: nav },
      { provide: ModalController, useValue: { getTop: async () => sheet } },
      { provide: Dialogs, useValue: { message: vi.fn() } },
      { provide: RealtimeDatabase, useValue: database },
    ],
  });
  store = TestBed.inject(DataService);
  loader = TestBed.inject(UserLoader);
  TestBed.inject(SessionScope).begin();
  await goTo('tabs/home');
});

async function goTo(path: string): Promise<void> {
  await TestBed.inject(Router).navigateByUrl(path);
  await settled();
}

/** Long enough for the page queue and the lazy steps before it. */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

function answer(path: string, reply: object): void {
  TestBed.inject(HttpTestingController)
    .match(apiBaseUrl + path)
    .filter((request) => !request.cancelled)
    .forEach((request) => request.flush(reply));
}

function signIn(user: UserInfo): void {
  loader.getUserInfo('malaysia');
  answer('/api/getUserInfo2', { success: 1, data: user });
}

it('credits a waiting top-up once, however often its record is seen before it is removed', async () => {
  await database.set('users/7/topupinvoice', {
    i1: { seen: false, kgem: 1_500, point: 500 },
    i2: { seen: true, kgem: 9, point: 9 },
  });
  signIn({ uid: '7', kgem_balance: 1_000, svip_total_kgem: 200 });
  await database.set('users/7/topupinvoice/i3', { seen: true, kgem: 9, point: 9 });
  await database.set('users/7/topupinvoice/i1/note', 'changed');
  signIn({ uid: '7', kgem_balance: 1_500, svip_total_kgem: 700 });
  await settled();
  expect(store.kgemBalance.value).toBe(1_500);
  expect(store.userInfo.value.svip_total_kgem).toBe(700);
  expect(opened).toEqual(['topup-success?uid=7&invoiceid=i1']);
  expect(sheet.dismiss).toHaveBeenCalled();
});

it('shows waiting transfers one after the other, with every character of a remark', async () => {
  await database.set('users/7/receivep2ptransfer', { a: { remark: '50% & more #1' }, b: { remark: '+' } });
  signIn({ uid: '7' });
  await settled();
  expect(opened).toHaveLength(1);
  expect(TestBed.inject(Router).parseUrl(opened[0]).queryParams['user']).toBe('{"remark":"50% & more #1"}');
  await goTo('tabs/home');
  expect(opened).toHaveLength(2);
  expect(database.read('users/7/receivep2ptransfer')).toBeUndefined();
});

it('opens nothing on the way into the app', async () => {
  await goTo('login-new');
  await database.set('users/7/receivep2ptransfer/a', { remark: '' });
  signIn({ uid: '7' });
  await settled();
  expect(opened).toEqual([]);
  await goTo('tabs/home');
  expect(opened).toHaveLength(1);
});

it('shows a new SVIP level once, however often the table has changed', async () => {
  signIn({ uid: '7', svip_level: 0 });
  await database.set('countries/malaysia/new_svip', svipTable);
  expect(store.userInfo.value).toMatchObject({ svip_badge: 'none', svip_next_level_kgem: 1_000 });
  await database.set('countries/malaysia/new_svip/b/maintain', 1);
  const before = store.userInfo.value;
  await database.set('users/7/new_sviptrigger', { seen: 0, level: 1, currentPoint: 1_200, expiryTime: 99 });
  await settled();
  expect(opened).toEqual(['topup-level']);
  expect(store.userInfo.value).toMatchObject({
    svip_level: 1,
    svip_total_kgem: 1_200,
    svip_expiry: 99,
    svip_badge: 'silver',
  });
  expect(store.svipInfo.value.map(({ achieved }) => achieved)).toEqual([true, true]);
  expect(before.svip_level).toBe(0);
});

it('removes only its own receipt after a membership purchase', async () => {
  const receipt = { seen: false, country: 'malaysia', no: 4, invoiceid: '' };
  await database.set('users/7/membershipackageinvoice', { m1: receipt, m2: { ...receipt, seen: true } });
  signIn({ uid: '7' });
  await settled();
  expect(Object.keys(database.read('users/7/membershipackageinvoice') as object)).toEqual(['m2']);
  expect(store.userInfo.value.membershipid).toBe(4);
  expect(opened).toEqual(['my-subscription-detail?id=4']);
});

describe('a session that ends', () => {
  it('leaves nothing attached, and the next user starts clean', async () => {
    signIn({ uid: '7', kgem_balance: 700 });
    await database.set('countries/malaysia/new_svip', svipTable);
    await settled();
    expect(database.listeners).toBeGreaterThan(0);

    loader.getRedemptionAndVoucher('malaysia');
    TestBed.inject(TokenService).logout();
    expect(database.listeners).toBe(0);
    store.forgetUser();
    answer('/api/getAllVoucher', { success: 1, data: { v: { id: 1, type: 'drink', expiry: 0 } } });
    await database.set('users/7/topupinvoice/i1', { seen: false, kgem: 1_500, point: 500 });

    TestBed.inject(SessionScope).begin();
    signIn({ uid: '8', kgem_balance: 80 });
    await settled();
    expect([store.voucherInfo.value, store.kgemBalance.value, opened]).toEqual([[], 80, []]);
  });

  it('takes along the pages that still wait for their turn, until the user is back', async () => {
    await database.set('users/7/receivep2ptransfer', { a: { remark: 'a' }, b: { remark: 'b' } });
    signIn({ uid: '7' });
    await settled();
    TestBed.inject(TokenService).logout();
    await goTo('tabs/home');
    expect(opened).toHaveLength(1);

    TestBed.inject(SessionScope).begin();
    signIn({ uid: '7' });
    await settled();
    expect(opened).toHaveLength(2);
  });
});

it('keeps one set of listeners, and the old one when the new record is empty', async () => {
  signIn({ uid: '7' });
  await settled();
  const attached = database.listeners;
  signIn({ uid: '7' });
  signIn({});
  expect(database.listeners).toBe(attached);
});

it('sorts vouchers: only claw tokens run out', () => {
  loader.getRedemptionAndVoucher('malaysia');
  const voucher = (id: number, type: string, expiry: number) => ({ id, type, expiry });
  const later = Date.now() + 60_000;
  const data = {
    a: voucher(1, 'clawmachine', 0),
    b: voucher(2, 'clawmachine', later),
    c: voucher(3, 'drink', 0),
  };
  answer('/api/getAllVoucher', { success: 1, data });
  expect(store.clawTokenInfo.value.map(({ id }) => id)).toEqual([2]);
  expect(store.voucherInfo.value.map(({ id }) => id)).toEqual([3]);
});

it('counts the rewards that wait', () => {
  loader.getAllRewardList();
  const data = [
    { type: 'friendship', total: 2 },
    { type: 'friendship', total: 3, date: 5 },
    { type: 'p2p', total: 1 },
  ];
  answer('/user/p2pFriendshipUnlist', { success: 1, data });
  expect(store.allRewardInfo.value).toEqual({ num_friendship: 3, num_p2p: 1, total: 6, date: 5 });
});

it('marks the badges whose title the user owns', async () => {
  await database.set('countries/malaysia/badges', { x: { id: 1, type: 'king' }, y: { id: 2, type: 'duo' } });
  loader.getCountryBadges('malaysia');
  await settled();
  answer('/api/getTitleInventory', { success: 1, data: [{ type: 'duo', picture: 'duo.png' }] });
  expect(store.countryBadges.value).toEqual([
    { id: 1, type: 'king', owned: false },
    { id: 2, type: 'duo', owned: true, titleobj: 'duo.png' },
  ]);
});

it('lists pending chests by expiry, and none after a refusal', async () => {
  const soon = Date.now() + 1_000;
  const chest = (status: string, expiry: number) => ({ status, expiry });
  const chests = loader.getFriendship('42', 'English');
  answer('/user/getFriendship', {
    success: 1,
    data: [chest('Pending', soon + 5), chest('Pending', soon), chest('Pending', 5), chest('Opened', soon)],
  });
  expect((await chests).map(({ expiry }) => expiry)).toEqual([soon, soon + 5]);
  const refused = loader.getFriendship('42', 'English');
  answer('/user/getFriendship', { success: 0, message: 'no' });
  expect(await refused).toEqual([]);
});
