/*
 * Checks which requests Arrival and its companions send and where they navigate, with navigation
 * and the database faked and HTTP answered by hand. The services are injected first, so that their
 * subscriptions exist; then a user goes in through DataService and TestBed.tick() lets the effects
 * run. The first test compares the requested paths before and after a refresh, the second looks at
 * the calls to navigateRoot.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../../testing/app-providers';
import { FakeDatabase } from '../../../../testing/fake-database';
import { Rounds } from '../../../core/http/rounds';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { DataService } from '../../../core/session/data.service';
import { BestOfToday } from '../boards/best-of-today';
import { Missions } from '../missions/missions';
import { Outlet } from '../outlet';
import { OutletNews } from '../outlet-news';
import { Arrival } from './arrival';
import { Presence } from './presence';

describe('the arrival at an outlet', () => {
  // Shared by both tests, which is why beforeEach clears its calls.
  const navigateRoot = vi.fn();

  beforeEach(() => {
    navigateRoot.mockClear();
    localStorage.setItem('location', 'MA101');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: { navigateRoot } },
        { provide: RealtimeDatabase, useValue: new FakeDatabase() },
        Arrival,
        BestOfToday,
        Rounds,
        Missions,
        Outlet,
        OutletNews,
        Presence,
      ],
    });
  });

  /** Answers everything, and everything that follows from it; gives the paths that were asked. */
  function answerAll(): string[] {
    const backend = TestBed.inject(HttpTestingController);
    const paths: string[] = [];
    // match() takes the requests it returns off the open list, and a flush can set off new ones,
    // such as the missions after the check-in. So the loop asks again until a pass finds nothing.
    for (let open = backend.match(() => true); open.length; open = backend.match(() => true)) {
      for (const request of open) {
        paths.push(new URL(request.request.url).pathname);
        // flush() throws on a request whose subscriber has left. The path still counts as asked.
        if (!request.cancelled) request.flush({ success: 1, data: [] });
      }
    }
    return paths;
  }

  it('is told once, however often the guest refreshes the page', async () => {
    TestBed.inject(Arrival);
    TestBed.inject(BestOfToday);
    TestBed.inject(OutletNews);
    TestBed.inject(DataService).updateUser({ uid: 'me', phone_number: '123456' });
    TestBed.tick();
    const once = ['/api/lastCheckpoint', '/api/getusersreferralmission', '/api/homeGroundRecord'];
    const again = ['/api/newTopSingerNow', '/api/newTopContributorNow', '/api/insertonlineuser'];
    expect(answerAll()).toEqual(expect.arrayContaining([...once, ...again]));

    const complete = vi.fn();
    // Awaited only after answerAll(), so that the requests of this round are answered first.
    const refreshed = TestBed.inject(Rounds).refresh({ target: { complete } } as never);
    // The same guest with another balance must not count as a new arrival.
    TestBed.inject(DataService).updateUser({ uid: 'me', phone_number: '123456', kgem_balance: 5 });
    TestBed.tick();
    // An exact comparison, unlike the first: a second check-in would make it fail. Both sides are
    // sorted, so the order of the requests doesn't matter.
    expect(answerAll().sort()).toEqual([...again, '/user/getOutletSettings'].sort());
    await refreshed;
    expect(complete).toHaveBeenCalledOnce();
  });

  // `asked` lists the expected calls with their arguments: [['verification']] is one call with one
  // argument, [] is no call.
  for (const [who, account, asked] of [
    ['somebody with an account', { firstName: 'Hana' }, [['verification']]],
    ['a guest without one', { is_guest: true }, []],
  ] as const) {
    it(`asks ${who} ${asked.length ? '' : 'not '}for a missing phone number`, () => {
      TestBed.inject(Arrival);
      TestBed.inject(DataService).updateUser({ uid: 'me', phone_number: '' });
      TestBed.tick();
      TestBed.inject(DataService).updateSSOUser(account);
      expect(navigateRoot.mock.calls).toEqual(asked);
    });
  }
});
