/*
 * Drives the launch from stored tokens to the page it opens, with HTTP answered by hand and
 * navigation, dialogs and live sessions mocked. A test stores tokens before or after it starts the
 * launch, as its case needs; then `answer` replies to the requests that are out, and the
 * expectations look at the opened page, the state and the attached session. `url` closes the
 * circle: mocked navigation writes it, and the launch reads it back as the place where the guest
 * is. The clock is faked, so pauses and limits pass when `pass` or `vi.waitFor` moves it.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { runAs } from '../../../testing/run-as';
import { apiBaseUrl, chinaApiBaseUrl, environment } from '../../../environments/environment';
import { SavedAccounts } from '../../core/account/saved-accounts';
import { TokenService } from '../../core/account/token.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { ChinaSession } from '../session/china-session';
import { InternationalSession } from '../session/international-session';
import { Launch } from './launch';

const known = { success: 1, phoneRegistered: 1, userExists: 1, userInfo: { uid: '7', name: 'Mei' } };
/**
 * The uid goes into the middle part as Base64 of JSON, where a JWT has its claims; the outer parts
 * are mere filler.
 */
const token = (uid: string) => `x.${btoa(JSON.stringify({ uid }))}.x`;

let url: string;
const nav = { navigateRoot: vi.fn(), navigateForward: vi.fn() };
/**
 * Stands in for the sessions of both editions, so `attach` counts whichever of the two is loaded.
 */
const session = { attach: vi.fn() };
const dialogs = { message: vi.fn() };

beforeEach(() => {
  // The mocks live as long as the module. Without this, calls of an earlier test would count in
  // the "exactly once" expectations.
  vi.clearAllMocks();
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  url = '/login-landing';
  // Navigation moves the guest at once, query included: opening `login-page?type=old` makes the
  // next `placeOf` say `signIn`.
  for (const navigate of Object.values(nav)) navigate.mockImplementation(async (page) => (url = `/${page}`));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: Location, useValue: { path: () => url } },
      { provide: NavController, useValue: nav },
      { provide: Dialogs, useValue: dialogs },
      { provide: InternationalSession, useValue: session },
      { provide: ChinaSession, useValue: session },
    ],
  });
});

afterEach(() => vi.useRealTimers());

/**
 * Tokens stored before this call are a stored session, found as `start` subscribes; tokens stored
 * after it are a sign-in that the running launch follows.
 */
function launch(): Launch {
  const launch = TestBed.inject(Launch);
  launch.start();
  return launch;
}

function signIn(uid = '7'): void {
  const tokens = TestBed.inject(TokenService);
  tokens.storeSSOToken('account', 'account-refresh');
  tokens.storeToken(token(uid), 'app-refresh');
}

/**
 * The async variant also lets promises settle between timers, which the chain of requests,
 * navigation and states needs.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** The requests that wait for an answer on a path; each is given once. */
const asked = (url: string) =>
  TestBed.inject(HttpTestingController)
    .match((request) => request.url.split('?')[0] === url)
    .filter(({ cancelled }) => !cancelled);

/** Answers all who ask for the session to be completed, and gives how many there were. */
async function answer(reply: object, status = 200, account: object = { firstName: 'Mei' }): Promise<number> {
  // Lets a request that is due go out before the controller is searched for it.
  await pass(0);
  for (const request of asked(`${environment.account}/v1/me`))
    request.flush({ status: 'SUCCESS', data: account });
  // Either edition may be running, so both backends are searched.
  const requests = [apiBaseUrl, chinaApiBaseUrl].flatMap((api) => asked(`${api}/user/userComplete`));
  // The first reply may end the launch's interest in the others and cancel them, and flushing a
  // cancelled request throws. They still count in the result, as they were out when the answer
  // came.
  for (const request of requests) if (!request.cancelled) request.flush(reply, { status, statusText: 'x' });
  await pass(0);
  return requests.length;
}

describe('a launch with a stored session', () => {
  it('leads to the check-in page, and attaches what is the user’s once that is up', async () => {
    signIn();
    localStorage.setItem('k_country', 'singapore');
    launch();
    await answer(known);
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('landing', expect.anything());
    expect(TestBed.inject(DataService).userInfo.value).toEqual(known.userInfo);
    expect(TestBed.inject(SavedAccounts).list()).toMatchObject([{ uid: '7', username: 'Mei' }]);
    expect(TestBed.inject(DataService).countryInfo.value).toBe('singapore');
    expect(session.attach).not.toHaveBeenCalled();
    // The user is attached a while after the page has opened, through a session class that is
    // imported on demand. `waitFor` moves the faked clock with each look and leaves real time for
    // the import.
    await vi.waitFor(() => expect(session.attach).toHaveBeenCalledExactlyOnceWith('7'));
  });

  it('opens the form that the account service requires', async () => {
    signIn();
    launch();
    await answer(known, 200, { requiredActions: ['UPDATE_PASSWORD'] });
    // The list of actions travels as JSON in the query: decoded, it reads `["UPDATE_PASSWORD"]`.
    const form = 'form?action=%5B%22UPDATE_PASSWORD%22%5D';
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith(form, expect.anything());
  });

  it('tries a failing service again, ever more rarely, until the guest or the network asks for it', async () => {
    signIn();
    const { state, tryAgain } = launch();
    const triedAt: number[] = [];
    for (let second = 0; second < 90; second++) {
      if (await answer({}, 503)) triedAt.push(second);
      expect(state()).toMatchObject({ name: 'failed', trouble: 'unanswered' });
      await pass(1_000);
    }
    // Each failure starts the next pause of 2, 7, 12 and 17 seconds: 0 + 2 = 2, 2 + 7 = 9, 9 + 12
    // = 21, 21 + 17 = 38. The fifth failure finds no pause left, so nothing is asked in the rest
    // of the 90 seconds.
    expect(triedAt).toEqual([0, 2, 9, 21, 38]);

    window.dispatchEvent(new Event('online'));
    expect(await answer({}, 503)).toBe(1);
    tryAgain.next();
    await answer(known);
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('landing', expect.anything());
  });

  it('asks again while an answer is out, and takes the first that comes', async () => {
    signIn();
    const { state } = launch();
    // On the start page a second ask joins the first after 2 seconds, and a third would after 9.
    // At 2.5 seconds two are out; the first answer cancels the other and the timer of the third,
    // hence the 0 a minute later.
    await pass(2_500);
    expect(await answer(known)).toBe(2);
    await pass(60_000);
    expect(await answer(known)).toBe(0);
    expect(nav.navigateRoot).toHaveBeenCalledOnce();
    expect(state().name).toBe('arrived');
  });

  it('whose session is over leads to the sign-in page, and says so', async () => {
    signIn();
    // With the guest account already used up, the way to sign in is `login-page?type=old` instead
    // of `login-new`.
    TestBed.inject(DataService).updateGuestOpt(false);
    launch();
    await answer({}, 404);
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('login-page?type=old', expect.anything());
    await vi.waitFor(() => expect(dialogs.message).toHaveBeenCalledOnce());
  });
});

describe('a launch without a session', () => {
  it('offers a guest account, unless the phone remembers that it has one', () => {
    launch();
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('login-new', expect.anything());
    TestBed.inject(DataService).updateGuestOpt(false);
    // A second instance, made past the injector, stands for the next start of the app: the choice
    // must outlive the object that took it. The constructor call needs an injection context of its
    // own.
    expect(TestBed.runInInjectionContext(() => new DataService()).guestOptInfo.value).toBe(false);
  });
});

describe('a guest who goes on without the launch', () => {
  // `/signup` is a page where the guest is not led on. A failure there, unless it is a refusal,
  // still prepares the session, so the user is attached without any navigation.
  it('is served though the answer about the user was lost', async () => {
    url = '/signup';
    launch();
    signIn();
    await answer({}, 503);
    await vi.waitFor(() => expect(session.attach).toHaveBeenCalledExactlyOnceWith('7'));
    expect(nav.navigateRoot).not.toHaveBeenCalled();
  });
});

describe('a sign-in', () => {
  let data: DataService;

  beforeEach(() => {
    // Runs after the outer set-up and replaces its start page. The place is then `signIn`, where
    // the overlay is dismissed through its light and a failure attaches nobody.
    url = '/login-page?type=old';
    data = TestBed.inject(DataService);
  });

  // Brings the launch to where a guest has tapped to sign in: no session yet, the sign-in page
  // open, and the overlay shown, which the launch hears of through `guestLoading$`.
  async function cover(): Promise<Launch> {
    const started = launch();
    await pass(0);
    data.setGuestLoading('guest_loading_show');
    return started;
  }

  it('opens the light of the overlay over the check-in page', async () => {
    const { lightIsOpen } = await cover();
    signIn();
    await answer(known);
    expect(data.getGuestLoading()).toBe('guest_loading_dismiss');
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('landing', expect.anything());
    // The overlay is hidden once both the page and the light are done. Without this signal the
    // launch would wait 3 seconds for the light.
    lightIsOpen.next();
    await pass(0);
    expect(data.getGuestLoading()).toBe('guest_loading_hide');
  });

  // Each `act` takes a covered sign-in to its end. The first never stores a token, so the 60
  // seconds of the overlay's own limit run out. The third has tokens, and its 20 seconds fall
  // short of that limit: the request itself must have been given up by then.
  const ends = [
    { of: 'an account service that never answers', act: () => pass(60_000) },
    { of: 'a backend that fails', act: async () => (signIn(), void (await answer({}, 500))) },
    { of: 'a backend that never answers', act: async () => (signIn(), void (await pass(20_000))) },
    { of: 'a user that is not registered', act: async () => (signIn(), void (await answer({ success: 1 }))) },
  ];

  for (const { of, act } of ends) {
    it(`ends without the overlay, but with a word, after ${of}`, async () => {
      await cover();
      await act();
      expect(data.getGuestLoading()).toBe('guest_loading_hide');
      await vi.waitFor(() => expect(dialogs.message).toHaveBeenCalledOnce());
      expect(nav.navigateRoot).not.toHaveBeenCalled();
      expect(session.attach).not.toHaveBeenCalled();
    });
  }

  it('of the next user leaves nothing of the last, whose late answer changes nothing', async () => {
    localStorage.setItem('k_country', 'singapore');
    await cover();
    signIn('7');
    await answer(known);
    data.initializeKGEMBalance(500);
    // User 7 signs out while the light is still awaited, before the launch has arrived, so nothing
    // of 7 has been attached.
    TestBed.inject(TokenService).logout();
    expect(data.getGuestLoading()).toBe('guest_loading_hide');

    signIn('8');
    await pass(0);
    // Takes the request of user 8 out of the controller, so that the later `answer` meets just the
    // one of user 9.
    const late = asked(`${apiBaseUrl}/user/userComplete`);
    signIn('9');
    await pass(0);
    expect(late.every(({ cancelled }) => cancelled)).toBe(true);
    expect(data.kgemBalance.value).toBe(0);
    await answer({ ...known, userInfo: { uid: '9' } });
    await vi.waitFor(() => expect(session.attach).toHaveBeenCalledExactlyOnceWith('9'));
    // The phone has not moved.
    expect([data.countryInfo.value, localStorage.getItem('k_country')]).toEqual(['singapore', 'singapore']);
  });
});

describe('the China edition', () => {
  // `userid` follows `followid`. Seen from user 7, the first entry belongs to `following` and the
  // second to `follower`.
  const follows = [
    { userid: 7, followid: 8 },
    { userid: 9, followid: 7 },
  ];
  // A case without `status` is answered with 200, the default of `answer`. One without `page` must
  // stay where it is and wait as `failed`.
  const cases = [
    { of: 'a complete user', reply: { ...known, followDetails: follows }, page: 'china-landing' },
    { of: 'a user without a number', reply: { ...known, phoneRegistered: 0 }, page: 'china-verification' },
    { of: 'an unknown user', reply: { success: 1, userExists: 0 }, page: 'china-login' },
    { of: 'a session that is over', reply: {}, status: 401, page: 'china-login' },
    { of: 'a service that is down', reply: {}, status: 503, page: undefined },
  ];

  for (const { of, reply, status, page } of cases) {
    it(`leads ${of} to ${page ?? 'the next try'}`, async () => {
      runAs('china');
      const china = TestBed.inject(ChinaDataService);
      signIn();
      const { state } = launch();
      await answer(reply, status);
      expect(nav.navigateRoot.mock.calls.map(([url]) => url)).toEqual(page ? [page] : []);
      if (!page) expect(state().name).toBe('failed');
      if (page === 'china-landing') {
        expect([china.following.value, china.follower.value]).toEqual([[follows[0]], [follows[1]]]);
      }
    });
  }
});
