/*
 * Drives `ChinaUserLoader` against a played server and reads the results from the store and the
 * socket's rooms. It covers loading the record repeatedly, asking again after each kind of
 * failure, and dropping requests that a later call replaces.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { TokenService } from '../account/token.service';
import { ChinaSocketService } from '../realtime/china-socket.service';
import { ChinaDataService } from '../session/china-data.service';
import { SessionScope } from '../session/session-scope';
import { ChinaUserLoader } from './china-user-loader';

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: NavController, useValue: { navigateRoot: () => undefined } },
    ],
  });
  // The loader hangs its subscriptions on this scope, so the scope begins before any test loads
  // something.
  TestBed.inject(SessionScope).begin();
});

it('a record loaded again leaves the same counts and one guild room, until sign-out', () => {
  const loader = TestBed.inject(ChinaUserLoader);
  const store = TestBed.inject(ChinaDataService);
  const rooms = () => TestBed.inject(ChinaSocketService).joinedRooms;
  const load = (reply: object) => {
    loader.loadUser('china');
    TestBed.inject(HttpTestingController).expectOne(`${chinaApiBaseUrl}/user/getUserInfo`).flush(reply);
  };

  const data = { uid: '7', guildid: 7, kgem_balance: 5, svip: { svip_level: 2 } };
  load({ success: 1, data, express_pass: 2, singing_pass: 1 });
  load({ success: 1, data, express_pass: 2, singing_pass: 1 });
  // A refused reply does not pass `untilThere`, so nothing after it runs and the store keeps the
  // values of the second load.
  load({ success: 0, message: 'Try again' });
  expect([store.expressPass.value, store.singingPass.value, store.kgemBalance.value]).toEqual([2, 1, 5]);
  expect(store.userSVIP.value).toEqual({ svip_level: 2 });
  // Two loads with the same guild join once, since `followGuild` returns early while its room is
  // still open.
  expect(rooms()).toEqual(['guild7']);

  TestBed.inject(TokenService).logout();
  expect(rooms()).toEqual([]);
});

it('a record is asked for until it comes, ever more rarely, whatever has become of the last request', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const loader = TestBed.inject(ChinaUserLoader);
  const request = () =>
    TestBed.inject(HttpTestingController).expectOne(`${chinaApiBaseUrl}/user/getUserInfo`);
  loader.loadUser('china');
  request().error(new ProgressEvent('error'));
  // The waits grow by two seconds each time: 2, 4, then 6. A network error, a 403 and a refused
  // reply all lead to the next attempt.
  vi.advanceTimersByTime(2_000);
  request().flush(null, { status: 403, statusText: 'Forbidden' });
  vi.advanceTimersByTime(4_000);
  request().flush({ success: 0 });
  vi.advanceTimersByTime(6_000);
  request();
  // This one is given up after half a minute.
  vi.advanceTimersByTime(38_000);
  // The 38 seconds are the 30 after which the silent request is given up and the next wait of 8.
  request().flush({ success: 1, data: { uid: '7' } });
  expect(TestBed.inject(ChinaDataService).newUserInfo.value.uid).toBe('7');
});

it('packages are asked for by the last who wanted them: without a network, requests would pile up', () => {
  const loader = TestBed.inject(ChinaUserLoader);
  for (let wakes = 0; wakes < 3; wakes++) loader.getMemberShipPackage('china');
  const open = TestBed.inject(HttpTestingController).match(({ url }) => /Membership/.test(url));
  // Three calls open two requests each. `match` returns the cancelled ones as well, so of the six
  // the four from the earlier calls are filtered out.
  expect(open.filter(({ cancelled }) => !cancelled)).toHaveLength(2);
});
