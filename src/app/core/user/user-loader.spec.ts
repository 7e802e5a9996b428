/*
 * Runs the loader and the listeners behind it against a fake database and a fake backend, then
 * reads the store to see what a page would get. Every test starts from a new visit; it signs a
 * user in where it needs one, sets database records or answers requests, and lets pending work
 * settle before it looks. The tests cover the SVIP table, reloading of the user's record,
 * vouchers, rewards, badges and chests.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Subject, firstValueFrom } from 'rxjs';
import { FakeDatabase } from '../../../testing/fake-database';
import { settled } from '../../../testing/settled';
import { answer, beginVisit, signIn } from '../../../testing/visit';
import { DataService } from '../session/data.service';
import { UserLoader } from './user-loader';

/**
 * The higher level comes first on purpose: the table must be sorted by kgem_from, not by key.
 */
const svipTable = {
  a: { level: 1, kgem_from: 1_000, maintain: 300, svip_badge: 'silver' },
  b: { level: 0, kgem_from: 0, maintain: 0, svip_badge: 'none' },
};

let database: FakeDatabase;
let store: DataService;
let loader: UserLoader;
let opened: string[];

beforeEach(async () => {
  ({ database, opened, store } = await beginVisit());
  loader = TestBed.inject(UserLoader);
});

it('shows a new SVIP level once, however often the table has changed', async () => {
  signIn({ uid: '7', svip_level: 0 });
  await database.set('countries/malaysia/new_svip', svipTable);
  // From level 0 the way to the next is 1,000 - 0.
  expect(store.userInfo.value).toMatchObject({ svip_badge: 'none', svip_next_level_kgem: 1_000 });
  // A changed table makes SvipTable listen to the trigger anew. The old listener has to go, or the
  // page would open twice below.
  await database.set('countries/malaysia/new_svip/b/maintain', 1);
  // Kept to show at the end that a change makes a new record and leaves the old object as it was.
  const before = store.userInfo.value;
  // With seen at 0 the trigger counts as unseen; its currentPoint and expiryTime become
  // svip_total_kgem and svip_expiry.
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

it('keeps the levels in sight while the record is loaded anew', async () => {
  const library = [{ tier: 0, name: 'Newcomer', badge: 'n', bonus: 100, kpoint_from: 0 }];
  store.updateSvip(Object.values(svipTable));
  store.updateUserLevelLibrary(library);
  // The second record brings only the bare levels again, so the badges must be worked out anew
  // from the tables in the store.
  for (let times = 0; times < 2; times++) signIn({ uid: '7', svip_level: 1, user_level: 0 });
  expect(store.userInfo.value).toMatchObject({ svip_badge: 'silver', user_level_badge: 'n' });
});

it('takes back what the backend refuses, though the level tables have come meanwhile', async () => {
  signIn({ uid: '7', svip_level: 0, user_level: 0, gender: 'F' });
  const refused = new Subject<boolean>();
  // The change shows at once, and the promise tells later whether the backend took it; false takes
  // it back.
  store.changeUser({ gender: 'M' }, firstValueFrom(refused));
  await database.set('countries/malaysia/new_svip', svipTable);
  const library = [{ tier: 0, name: 'Newcomer', badge: 'n', bonus: 100, kpoint_from: 0 }];
  answer('/api/getUserLevelLibrary', { success: 1, data: library });
  // The new gender and the fields from both tables stand side by side while the answer is still
  // out.
  expect(store.userInfo.value).toMatchObject({ gender: 'M', svip_badge: 'none', user_level_badge: 'n' });
  refused.next(false);
  await settled();
  expect(store.userInfo.value.gender).toBe('F');
});

it('loads the record alone after a sleep, unless the rest has not come yet', () => {
  const record = { success: 1, data: { uid: '7' } };
  // match takes the requests it finds off the open ones, so each count has only those made since
  // the last.
  const asksForCards = () =>
    TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/getPaymentMethods')).length;
  loader.loadUser('malaysia');
  // Asked for before the first record has come, so the payment methods are still due and must not
  // be dropped.
  loader.loadRecord('malaysia');
  answer('/api/getUserInfo2', record);
  expect(asksForCards()).toBe(1);
  // Now the rest is there, and the record comes without another request for payment methods.
  loader.loadRecord('malaysia');
  answer('/api/getUserInfo2', record);
  expect(asksForCards()).toBe(0);
});

it('has the SVIP table of a country that lacks the level of the user', async () => {
  signIn({ uid: '7', svip_level: 9 });
  await database.set('countries/malaysia/new_svip', svipTable);
  // Level 9 has no place in the table, so no entry is marked, yet both entries are still in the
  // store.
  expect(store.svipInfo.value.map(({ achieved }) => achieved)).toEqual([false, false]);
});

it('keeps one set of listeners, and the old one when the new record is empty', async () => {
  signIn({ uid: '7' });
  await settled();
  const attached = database.listeners;
  signIn({ uid: '7' });
  // A record without a uid names nobody to listen for, and must not detach the listeners of user
  // 7.
  signIn({});
  expect(database.listeners).toBe(attached);
});

it('sorts vouchers: only claw tokens run out', () => {
  loader.getRedemptionAndVoucher('malaysia');
  const voucher = (id: number, type: string, expiry: number) => ({ id, type, expiry });
  // A minute ahead, so the token cannot run out while the test runs.
  const later = Date.now() + 60_000;
  const data = {
    a: voucher(1, 'clawmachine', 0),
    b: voucher(2, 'clawmachine', later),
    c: voucher(3, 'drink', 0),
  };
  answer('/api/getAllVoucher', { success: 1, data });
  // Token 1 has an expiry in the past and is dropped, while the drink with the same expiry stays.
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
  // The total adds up all three entries, 2 + 3 + 1 = 6, and the date comes from the one entry that
  // has it.
  expect(store.allRewardInfo.value).toEqual({ num_friendship: 3, num_p2p: 1, total: 6, date: 5 });
});

it('marks the badges whose title the user owns', async () => {
  await database.set('countries/malaysia/badges', { x: { id: 1, type: 'king' }, y: { id: 2, type: 'duo' } });
  loader.getCountryBadges('malaysia');
  await settled();
  answer('/api/getTitleInventory', { success: 1, data: [{ type: 'duo', picture: 'duo.png' }] });
  // Badge and title are matched by type; the picture of the title becomes titleobj, and a badge
  // that is not owned gets none.
  expect(store.countryBadges.value).toEqual([
    { id: 1, type: 'king', owned: false },
    { id: 2, type: 'duo', owned: true, titleobj: 'duo.png' },
  ]);
});

it('lists pending chests by expiry, and none after a refusal', async () => {
  const soon = Date.now() + 1_000;
  const chest = (status: string, expiry: number) => ({ status, expiry });
  // Awaited only after the answer below, as the promise cannot resolve before it.
  const chests = loader.getFriendship('42', 'English');
  answer('/user/getFriendship', {
    success: 1,
    data: [chest('Pending', soon + 5), chest('Pending', soon), chest('Pending', 5), chest('Opened', soon)],
  });
  // Of four chests two are left: one had run out and one was opened already. The sooner expiry
  // comes first, though it was sent second.
  expect((await chests).map(({ expiry }) => expiry)).toEqual([soon, soon + 5]);
  const refused = loader.getFriendship('42', 'English');
  answer('/user/getFriendship', { success: 0, message: 'no' });
  // A refusal resolves to an empty list and does not reject, so callers need no catch for it.
  expect(await refused).toEqual([]);
});
