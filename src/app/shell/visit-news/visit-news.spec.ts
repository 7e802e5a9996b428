/*
 * Runs the news services against a fake database, fake sheets and a mocked HTTP backend, but with
 * the real router, since the page that is open decides whether news may show. Each test puts
 * records or pop-ups in place, moves between pages with `go`, and checks what has opened and what
 * is left in the database. Work that finishes at an unknown moment is awaited with `vi.waitFor`;
 * `settled` comes before checks that nothing has happened.
 */
import { Component } from '@angular/core';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { settled } from '../../../testing/settled';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Sheets } from '../../core/overlays/sheets';
import { FriendshipTier } from '../../core/records/settings';
import { DataService } from '../../core/session/data.service';
import { storedOutlet } from '../../core/session/here';
import { SessionScope } from '../../core/session/session-scope';
import { PopUps } from '../../shared/outlet/pop-ups';
import { Flashdeal } from '../../top-up/flashdeal/flashdeal';
import { FlashDeals } from './flash-deals';
import { FriendshipList } from './friendship-list';
import { NewFriendships } from './new-friendships';
import { PerformanceResults } from './performance-results';

@Component({ template: '' })
class AnyPage {}

describe('the news of a visit', () => {
  let database: FakeDatabase;
  // Passes the call on to the router, so that a page opened by the services really becomes the
  // current one and holds back what follows.
  const navigateForward = vi.fn((url: string) => TestBed.inject(Router).navigateByUrl(url));
  // `closed` never settles, so a sheet that has been shown counts as open for the rest of its
  // test.
  const show = vi.fn(() => ({ close: vi.fn(), closed: new Promise(() => {}) }));
  const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  // Answers the requests that wait at this moment and does nothing when there are none, so it can
  // be called again and again inside a `waitFor`.
  const answer = (path: string, reply: object) =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith(path))
      .forEach((request) => request.flush(reply));

  beforeEach(async () => {
    database = new FakeDatabase();
    navigateForward.mockClear();
    const pages = ['tabs/home', 'song-list', 'history-perform', 'sing-level', 'friendship-trigger'];
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        provideRouter(pages.map((path) => ({ path, component: AnyPage }))),
        { provide: NavController, useValue: { navigateForward } },
        { provide: RealtimeDatabase, useValue: database },
        { provide: Sheets, useValue: { show } },
        FlashDeals,
        FriendshipList,
        NewFriendships,
        PopUps,
        PerformanceResults,
      ],
    });
    TestBed.inject(SessionScope).begin();
    TestBed.inject(DataService).updateUser({ uid: '7', user_level: 0 });
    await go('tabs/home');
  });

  it('opens one after another, and none over the booking of a song', async () => {
    const popUps = TestBed.inject(PopUps);
    const opened: string[] = [];
    // Replaced by the promise's own resolver once the notice opens; until then there is nothing to
    // close.
    let close = () => {};
    popUps.add(() => new Promise<void>((closed) => void (opened.push('notice'), (close = closed))));
    popUps.add(async () => void opened.push('gift'));
    await vi.waitFor(() => expect(opened).toEqual(['notice']));
    await go('song-list');
    close();
    await settled();
    // The notice is closed by now, so only the page for booking a song still holds the gift back.
    expect(opened).toEqual(['notice']);
    await go('tabs/home');
    await vi.waitFor(() => expect(opened).toEqual(['notice', 'gift']));
  });

  it('opens nothing over what the guest has opened', async () => {
    // A bare `ion-modal` element in the document is enough to stand for something the guest has
    // opened.
    const sheet = document.body.appendChild(document.createElement('ion-modal'));
    const open = vi.fn(async () => undefined);
    TestBed.inject(PopUps).add(open);
    await settled();
    expect(open).not.toHaveBeenCalled();
    sheet.remove();
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());
  });

  it('shows only the flash deal that holds when its turn has come', async () => {
    const deal = { title: 'First', popup: 1, date_end: Date.now() + 60_000 };
    const place = 'countries/malaysia/topUpPackageFlash';
    // Both deals are stored while this page holds pop-ups back, so the second has replaced the
    // first before any sheet can show.
    await go('song-list');
    const following = TestBed.inject(FlashDeals).follow().subscribe();
    await database.set(place, deal);
    await database.set(place, { ...deal, title: 'Second' });
    await go('tabs/home');
    await vi.waitFor(() => expect(show).toHaveBeenCalled());
    // The query makes the address a new one; the router would ignore a move to the address it is
    // already at. The visit must not bring a second sheet.
    await go('tabs/home?again');
    expect(show).toHaveBeenCalledExactlyOnceWith(Flashdeal, expect.objectContaining({ title: 'Second' }));
    following.unsubscribe();
  });

  it('shows each new friendship of this outlet, whatever waits for another one', async () => {
    storedOutlet.write('MA101');
    const made = (location: string, gifter_name: string) => ({ location, gifter_name, tier: 1 });
    // The record of the other outlet comes first on purpose: were the records handled strictly in
    // line, it would block the two of MA101.
    const all = { 1: made('MA103', 'Ploy'), 2: made('MA101', 'Arif'), 3: made('MA101', 'Hana') };
    await database.set('users/7/newFriendship', all);
    const following = TestBed.inject(NewFriendships).follow('7').subscribe();
    // The tiers arrive after the following has begun, so the records have to wait for them.
    TestBed.inject(DataService).updateFriendshipchest([{ name: 'Wooden' } as FriendshipTier]);
    // Going home leaves the page of one friendship, which makes room for the next.
    for (const name of ['Arif', 'Hana']) {
      await vi.waitFor(() => expect(navigateForward.mock.lastCall?.[0]).toContain(`gifter_name=${name}`));
      await go('tabs/home');
    }
    await vi.waitFor(() => expect(database.read('users/7/newFriendship')).toEqual({ 1: all[1] }));
    following.unsubscribe();
  });

  it('shows each result once its page can open, and a new level once', async () => {
    const level = { seen: false, level: 1, currentPoint: 600, expiryTime: 9 };
    const result = (key: string) => database.read(`users/7/resultHistory/${key}/seen`);
    // Of the three results the last is already seen, which is why two requests for details are
    // expected below.
    await database.set('users/7', {
      new_userleveltrigger: level,
      resultHistory: { 1: { seen: false }, 2: { seen: false }, 3: { seen: true } },
    });
    const following = TestBed.inject(PerformanceResults).follow('7').subscribe();
    const library = [
      { tier: 0, kpoint_from: 0, bonus: 100, name: 'Listener' },
      { tier: 1, kpoint_from: 500, bonus: 105, name: 'Hummer' },
    ];
    const details = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('detial'));
    expect(details).toHaveLength(2);
    details[0].flush({ singer: [{ type: 'duet' }] });
    // A failed answer opens no page, so the second result has to stay unseen.
    details[1].flush('', { status: 502, statusText: 'Bad Gateway' });

    const shown = () => navigateForward.mock.calls.map(([url]) => url);
    await vi.waitFor(() => expect(shown()).toContain('history-perform?key=1&uid=7&type=duet'));
    // The level library is asked for only after a result has been dealt with, at a moment the test
    // cannot know, so each try answers whatever waits by then.
    await vi.waitFor(() => {
      answer('/api/getUserLevelLibrary', { success: 1, data: library });
      expect(TestBed.inject(DataService).userInfo.value.user_level).toBe(1);
    });
    // The guest's level is already 1, but its page waits while that of the song is open.
    expect(shown()).not.toContain('sing-level');
    await go('tabs/home');
    await vi.waitFor(() => expect(shown()).toContain('sing-level'));
    expect(TestBed.inject(DataService).userInfo.value).toMatchObject({
      user_level: 1,
      user_level_name: 'Hummer',
    });
    await vi.waitFor(() => expect([result('1'), result('2')]).toEqual([true, false]));
    // The page marks the level as seen, and is left.
    await database.set('users/7/new_userleveltrigger/seen', true);
    await go('tabs/home');
    await settled();
    // The mock was last cleared before the test, so this counts both visits to Home: one page in
    // all, although the second came after the level was seen.
    expect(shown().filter((url) => url === 'sing-level')).toHaveLength(1);
    following.unsubscribe();
  });
});
