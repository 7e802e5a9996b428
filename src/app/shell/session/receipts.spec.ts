/*
 * Plays a guest's sign-in against a fake database and checks what the store, the database and the
 * list of opened pages hold afterwards. Records are written under users/7, signIn loads the user
 * and follows the receipts, and settled() lets the pending work finish before anything is
 * expected. The variables at the top are shared by the tests: beforeEach fills database, opened
 * and store anew, while following carries the running subscription from one sign-in to the next.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subscription } from 'rxjs';
import { FakeDatabase } from '../../../testing/fake-database';
import { settled } from '../../../testing/settled';
import { answer, beginVisit, goTo, signIn as loadGuest } from '../../../testing/visit';
import { TokenService } from '../../core/account/token.service';
import { ResultPages } from '../../core/navigation/result-pages';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { UserInfo } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { SessionScope } from '../../core/session/session-scope';
import { UserLoader } from '../../core/user/user-loader';
import { Receipts } from './receipts';

let database: FakeDatabase;
let store: DataService;
/**
 * Starts as the empty subscription, so the first signIn can unsubscribe without asking whether
 * there is one.
 */
let following = Subscription.EMPTY;
let opened: string[];
const closeAll = vi.fn(async () => undefined);

beforeEach(async () => {
  ({ database, opened, store } = await beginVisit([{ provide: Sheets, useValue: { closeAll } }]));
});

/**
 * Ends the former following first, so that a second sign-in within a test does not handle each
 * receipt twice. The new one goes into the session's scope, which is how a logout reaches it.
 */
function signIn(user: UserInfo): void {
  loadGuest(user);
  following.unsubscribe();
  following = TestBed.inject(Receipts).follow(user.uid!, 'malaysia').subscribe();
  TestBed.inject(SessionScope).add(following);
}

it('credits a waiting top-up once, however often its record is seen before it is removed', async () => {
  await database.set('users/7/topupinvoice', {
    i1: { seen: false, kgem: 1_500, point: 500 },
    i2: { seen: true, kgem: 9, point: 9 },
  });
  signIn({ uid: '7', kgem_balance: 1_000, svip_total_kgem: 200 });
  // Both writes touch the followed node again: one adds an entry that is already seen, the other
  // changes i1 itself. Neither may bring a second page.
  await database.set('users/7/topupinvoice/i3', { seen: true, kgem: 9, point: 9 });
  await database.set('users/7/topupinvoice/i1/note', 'changed');
  // This record already has the top-up in it: 200 + 500 points are 700. Counting i1 once more
  // would make it 1_200.
  signIn({ uid: '7', kgem_balance: 1_500, svip_total_kgem: 700 });
  await settled();
  expect(store.kgemBalance.value).toBe(1_500);
  expect(store.userInfo.value.svip_total_kgem).toBe(700);
  expect(opened).toEqual(['topup-success?uid=7&invoiceid=i1']);
  expect(closeAll).toHaveBeenCalled();
});

it('counts a top-up that was paid while the app was closed once towards SVIP', async () => {
  await database.set('users/7/topupinvoice/i1', { seen: false, kgem: 1_500, point: 500 });
  const user = { uid: '7', kgem_balance: 1_500, svip_total_kgem: 700 };
  signIn(user);
  await settled();
  // The top-up has made Receipts load the user again, and this is the reply. Its 700 already
  // include the 500 points, so the total must not become 1_200.
  answer('/api/getUserInfo2', { success: 1, data: user });
  expect(store.userInfo.value.svip_total_kgem).toBe(700);
  expect(store.kgemBalance.value).toBe(1_500);
});

it('shows waiting transfers one after the other, with every character of a remark', async () => {
  await database.set('users/7/receivep2ptransfer', { a: { remark: '50% & more #1' }, b: { remark: '+' } });
  signIn({ uid: '7' });
  await settled();
  // Both transfers are waiting, but the second page has its turn only when the guest leaves the
  // first.
  expect(opened).toHaveLength(1);
  // Unescaped, the & would end the parameter and the # would begin the fragment, so the remark is
  // read back through the router's own parser.
  expect(TestBed.inject(Router).parseUrl(opened[0]).queryParams['user']).toBe('{"remark":"50% & more #1"}');
  await goTo('tabs/home');
  expect(opened).toHaveLength(2);
  expect(database.read('users/7/receivep2ptransfer')).toBeUndefined();
});

it('shows a new level, once, when the guest has left the top-up that brought it', async () => {
  await database.set('users/7/topupinvoice/i1', { seen: false, kgem: 1_500, point: 500 });
  signIn({ uid: '7' });
  await settled();
  const pages = TestBed.inject(ResultPages);
  // Asks twice for the same page while the top-up page is still open. The promises are not
  // awaited, because the page cannot open before the guest moves on.
  for (const _ of ['record', 'notice']) void pages.open('topup-level');
  await settled();
  expect(opened).toEqual(['topup-success?uid=7&invoiceid=i1']);
  await goTo('tabs/home');
  // A second way out gives a leftover copy the chance to open. The query makes the address differ,
  // as the router by default ignores a navigation to where it already is.
  await goTo('tabs/home?again');
  expect(opened.slice(1)).toEqual(['topup-level']);
});

it('opens nothing on the way into the app', async () => {
  await goTo('login-new');
  await database.set('users/7/receivep2ptransfer/a', { remark: '' });
  signIn({ uid: '7' });
  await settled();
  expect(opened).toEqual([]);
  // The transfer was held back, not lost: it opens on the first page inside the app.
  await goTo('tabs/home');
  expect(opened).toHaveLength(1);
});

it('removes only its own receipt after a membership purchase', async () => {
  const receipt = { seen: false, country: 'malaysia', no: 4, invoiceid: '' };
  await database.set('users/7/membershipackageinvoice', { m1: receipt, m2: { ...receipt, seen: true } });
  signIn({ uid: '7' });
  await settled();
  // m1 was unseen and is gone once handled; m2 was seen before and stays untouched.
  expect(Object.keys(database.read('users/7/membershipackageinvoice') as object)).toEqual(['m2']);
  expect(store.userInfo.value.membershipid).toBe(4);
  expect(opened).toEqual(['my-subscription-detail?id=4']);
});

it('tells once of all memberships that come together', async () => {
  const receipt = { seen: false, country: 'malaysia', no: 4 };
  // Forty receipts, m0 to m39, arrive in one write. One message has to cover them all, and all
  // forty must still be removed.
  const many = Array.from({ length: 40 }, (_, key) => [`m${key}`, receipt]);
  await database.set('users/7/membershipackageinvoice', Object.fromEntries(many));
  signIn({ uid: '7' });
  await settled();
  expect(TestBed.inject(Dialogs).message).toHaveBeenCalledOnce();
  expect(database.read('users/7/membershipackageinvoice')).toBeUndefined();
});

describe('a session that ends', () => {
  it('leaves nothing attached, and the next user starts clean', async () => {
    signIn({ uid: '7', kgem_balance: 700 });
    await settled();
    // Without this, the zero after the logout would prove nothing.
    expect(database.listeners).toBeGreaterThan(0);

    // The request leaves before the logout and is answered after it, so the vouchers of user 7
    // arrive when nobody may take them.
    TestBed.inject(UserLoader).getRedemptionAndVoucher('malaysia');
    TestBed.inject(TokenService).logout();
    expect(database.listeners).toBe(0);
    store.forgetUser();
    answer('/api/getAllVoucher', { success: 1, data: { v: { id: 1, type: 'drink', expiry: 0 } } });
    await database.set('users/7/topupinvoice/i1', { seen: false, kgem: 1_500, point: 500 });

    // A new scope has to begin before signIn, which adds its subscription to it.
    TestBed.inject(SessionScope).begin();
    signIn({ uid: '8', kgem_balance: 80 });
    await settled();
    expect([store.voucherInfo.value, store.kgemBalance.value, opened]).toEqual([[], 80, []]);
  });

  it('takes along the pages that still wait for their turn, until the user is back', async () => {
    await database.set('users/7/receivep2ptransfer', { a: { remark: 'a' }, b: { remark: 'b' } });
    signIn({ uid: '7' });
    await settled();
    // Transfer b has not been shown yet. Its turn must not come with the next navigation, and its
    // record has to outlast the logout so that the next sign-in finds it.
    TestBed.inject(TokenService).logout();
    await goTo('tabs/home');
    expect(opened).toHaveLength(1);

    TestBed.inject(SessionScope).begin();
    signIn({ uid: '7' });
    await settled();
    expect(opened).toHaveLength(2);
  });
});
