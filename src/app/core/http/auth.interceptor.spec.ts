/*
 * Sends HttpClient calls through the interceptor against Angular's test backend, and checks which
 * credentials go out and what follows a refusal. Tests hold requests open and answer them by hand,
 * so the order of the flushes is the order of events under test: who is refused first, when a
 * refresh lands, what is repeated. Navigation, dialogs and the clock of the services are replaced
 * by small doubles; the tokens are kept by the real TokenService.
 */
import { HttpClient, HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, of } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { appVersion } from '../../../environments/constants';
import { apiBaseUrl, chinaApiBaseUrl, environment, songFileBaseUrl } from '../../../environments/environment';
import { TokenService } from '../account/token.service';
import { Dialogs } from '../overlays/dialogs';
import { RealtimeDatabase } from '../realtime/database';
import { authInterceptor } from './auth.interceptor';
import { generateSignature, generateSignatureV2 } from './signature';

const { account, baseUrl, core } = environment;
/**
 * Left open at the end: sentTo compares only the beginning of an address, so it matches whichever
 * refresh token follows.
 */
const refreshUrl = `${account}/v1/authentication?grant_type=REFRESH_TOKEN&refresh_token=`;

const toast = vi.fn();
const navigateRoot = vi.fn(async () => true);
/** How far the services' clock is ahead of the phone's. */
let clockLead = 0;

beforeEach(() => {
  // The two mocks outlive a test, so their calls are wiped here. The double for the clock reads
  // clockLead when it is asked, so a test may still change the value after this setup.
  vi.clearAllMocks();
  clockLead = 0;
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([authInterceptor])),
      provideHttpClientTesting(),
      { provide: NavController, useValue: { navigateRoot } },
      { provide: Dialogs, useValue: { toast } },
      { provide: RealtimeDatabase, useValue: { clockLead: () => of(clockLead) } },
    ],
  });
});

// Fails a test that leaves a request nobody picked up. A second refresh or a repeat too many is
// caught here even where the test says nothing about it; a request picked up but left unanswered
// passes.
afterEach(() => TestBed.inject(HttpTestingController).verify());

/**
 * Holds both sessions, the account's and the app's. The suffix tells the tokens of a second user
 * from those of the first.
 */
function signIn(user = '') {
  const tokens = TestBed.inject(TokenService);
  tokens.storeSSOToken(`account${user}`, `account-refresh${user}`);
  tokens.storeToken(`app${user}`, `app-refresh${user}`);
  return tokens;
}

/** Sends a request and keeps what its caller gets: the reply or the error. */
function post(url: string) {
  // The error becomes the value of the promise, so a test can refuse a request now and look at the
  // answer later without an unhandled rejection.
  const answer = firstValueFrom(TestBed.inject(HttpClient).post(url, { gift: 1 })).catch((error) => error);
  return { sent: sentTo(url), answer };
}

function sentTo(url: string): TestRequest {
  return TestBed.inject(HttpTestingController).expectOne((request) => request.urlWithParams.startsWith(url));
}

/** The one request on its way to this address, once the refreshes before it have been worked off. */
async function next(url: string): Promise<TestRequest> {
  await settled();
  return sentTo(url);
}

const bearerOf = ({ request }: TestRequest) => request.headers.get('Authorization');
const refuse = (request: TestRequest, status = 401, body: object | null = null) =>
  request.flush(body, { status, statusText: 'Refused' });
/**
 * The account refresh answers in camel case, the exchange for an app token in snake case.
 */
const accountPair = {
  status: 'SUCCESS',
  data: { accessToken: 'account2', refreshToken: 'account-refresh2' },
};
const appPair = { status: 'SUCCESS', data: { access_token: 'app2', refresh_token: 'app-refresh2' } };

describe('who gets which credentials', () => {
  const both = { app: 'app', account: 'account' };
  // An application backend gets the app token unsigned; with an account token alone it gets that
  // one, signed. The account and core services take the account token and a signature, or the
  // signature alone for the verify and register addresses. The last two addresses only resemble a
  // known one: the first has a base in its query, the second goes on after the base with a dot.
  const cases = [
    { url: `${apiBaseUrl}/user/get`, held: both, bearer: 'app', signed: false },
    { url: `${chinaApiBaseUrl}/user/get`, held: both, bearer: 'app', signed: false },
    { url: `${apiBaseUrl}/user/get`, held: { account: 'account' }, bearer: 'account', signed: true },
    { url: `${account}/v1/me`, held: both, bearer: 'account', signed: true },
    { url: `${core}/v2/gift?outletCode=1`, held: both, bearer: 'account', signed: true },
    { url: `${account}/v1/verify?username=a`, held: both, bearer: null, signed: true },
    { url: `${core}/v1/device/register`, held: {}, bearer: null, signed: true },
    { url: `${account}/v1/me`, held: { app: 'app' }, bearer: null, signed: false },
    { url: `${songFileBaseUrl}/getFiles`, held: both, bearer: null, signed: false },
    { url: `https://else.example/?next=${apiBaseUrl}/`, held: both, bearer: null, signed: false },
    { url: `${baseUrl}.else.example/v1/me`, held: both, bearer: null, signed: false },
  ];

  for (const { url, held, bearer, signed } of cases) {
    it(`${url} with ${Object.keys(held).join(' and ') || 'no'} token`, () => {
      const tokens = TestBed.inject(TokenService);
      if ('app' in held) tokens.storeToken('app', '');
      if ('account' in held) tokens.storeSSOToken('account', '');
      const { request } = post(url).sent;
      // A null bearer stays null here, which is also what `get` returns for a header that was not
      // set.
      expect(request.headers.get('Authorization')).toBe(bearer && `Bearer ${bearer}`);
      expect(request.headers.has('xxx-kr-signature')).toBe(signed);
    });
  }

  it('signs with what the headers say, in the form that the address asks for', () => {
    localStorage.setItem('KR_DEVICE_ID', 'device-1');
    localStorage.setItem('language', 'Cantonese');
    signIn();
    for (const [url, sign] of [
      [`${core}/v1/message/send`, generateSignature],
      [`${core}/v2/gift`, generateSignatureV2],
    ] as const) {
      const { headers } = post(url).sent.request;
      const nonce = headers.get('xxx-kr-nonce')!;
      const timestamp = headers.get('xxx-kr-timestamp')!;
      expect(nonce).toMatch(/^[A-Za-z0-9]{10}$/);
      expect(Math.abs(Number(timestamp) - Date.now())).toBeLessThan(5000);
      // Computed again from the nonce and timestamp that were sent: if the headers and the signed
      // text used different values, the two would differ.
      expect(headers.get('xxx-kr-signature')).toBe(sign('POST', url, timestamp, nonce, { gift: 1 }));
      expect(headers.get('xxx-kr-identifier')).toBe('KR_USER_APP');
      expect(headers.get('xxx-kr-version')).toBe(appVersion);
      expect(headers.get('xxx-kr-device')).toBe('device-1');
      expect(headers.get('xxx-kr-locale')).toBe('zh_HK');
    }
  });
});

describe('an expired token', () => {
  it('is renewed once for all who were refused, and each request is repeated once', async () => {
    signIn();
    const theme = post(`${core}/v1/theme`);
    const gift = post(`${core}/v2/gift`);
    // Both requests went out with the old token, and the second refusal comes before the refresh
    // for the first is answered; `next` accepts just one refresh.
    refuse(theme.sent);
    refuse(gift.sent);
    (await next(refreshUrl)).flush(accountPair);

    const repeats = [await next(`${core}/v1/theme`), await next(`${core}/v2/gift`)];
    expect(repeats.map(bearerOf)).toEqual(['Bearer account2', 'Bearer account2']);
    repeats[0].flush({ status: 'SUCCESS' });
    // A repeat that is refused again is handed to its caller as 401 instead of starting another
    // refresh.
    refuse(repeats[1]);
    expect(await theme.answer).toEqual({ status: 'SUCCESS' });
    expect(await gift.answer).toMatchObject({ status: 401 });
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it('needs no second refresh when a refusal arrives after the first', async () => {
    signIn();
    const fast = post(`${core}/v1/theme`);
    const slow = post(`${core}/v2/gift`);
    refuse(fast.sent);
    (await next(refreshUrl)).flush(accountPair);
    (await next(`${core}/v1/theme`)).flush({});
    // This request still carried the old token, but by now account2 is stored: it is repeated with
    // that, and another refresh would fail the check after the test.
    refuse(slow.sent);
    expect(bearerOf(await next(`${core}/v2/gift`))).toBe('Bearer account2');
  });

  it('of an application backend waits for the account refresh that pays for the new one', async () => {
    signIn();
    const theme = post(`${core}/v1/theme`);
    refuse(theme.sent);
    const user = post(`${apiBaseUrl}/user/get`);
    refuse(user.sent);

    // Had the exchange left before this answer, it would carry the old account token, and the
    // bearer checked below would be wrong.
    (await next(refreshUrl)).flush(accountPair);
    (await next(`${core}/v1/theme`)).flush({});
    const exchange = await next(`${account}/v1/authorization`);
    expect(bearerOf(exchange)).toBe('Bearer account2');
    exchange.flush(appPair);
    const repeat = await next(`${apiBaseUrl}/user/get`);
    expect(bearerOf(repeat)).toBe('Bearer app2');
    repeat.flush({ success: 1 });
    expect(await user.answer).toEqual({ success: 1 });
  });

  it('of an application backend is renewed once, although the account token has expired too', async () => {
    signIn();
    const user = post(`${apiBaseUrl}/user/get`);
    const gifts = post(`${apiBaseUrl}/api/gifts`);
    refuse(user.sent);
    refuse(gifts.sent);
    // The exchange itself is refused, so the chain grows longer: refresh the account, exchange
    // again, then repeat both waiting requests.
    refuse(await next(`${account}/v1/authorization`));
    (await next(refreshUrl)).flush(accountPair);
    (await next(`${account}/v1/authorization`)).flush(appPair);
    (await next(`${apiBaseUrl}/user/get`)).flush({ success: 1 });
    (await next(`${apiBaseUrl}/api/gifts`)).flush({ success: 1 });
    expect([await user.answer, await gifts.answer]).toEqual([{ success: 1 }, { success: 1 }]);
  });

  it('of an application backend that cannot be renewed fails the request, not the session', async () => {
    signIn();
    const user = post(`${apiBaseUrl}/user/get`);
    refuse(user.sent);
    // Status 200 with FAILED in the body: a plain Error reaches the caller, and the user stays
    // signed in.
    (await next(`${account}/v1/authorization`)).flush({ status: 'FAILED' });
    expect(await user.answer).toEqual(new Error('Token refresh failed'));
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it('that the account service does not renew ends the session once, and fails all who waited', async () => {
    signIn();
    const waiting = [post(`${core}/v1/theme`), post(`${core}/v2/gift`), post(`${apiBaseUrl}/user/get`)];
    waiting.forEach(({ sent }) => refuse(sent));
    refuse(await next(refreshUrl));
    // The waiting callers get this text, not an HttpErrorResponse, the one for the application
    // backend included.
    for (const { answer } of waiting) expect(await answer).toBe('Unauthenticated - 401');
    const message = 'swal.Logged out due to authentication mismatch';
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }));
    await vi.waitFor(() => expect(navigateRoot).toHaveBeenCalledOnce());
    expect(localStorage.getItem('SSO_REFRESH_TOKEN_KEY')).toBeNull();
  });

  it('that no account session can renew ends the session with a word', async () => {
    TestBed.inject(TokenService).storeToken('app', 'app-refresh');
    const asked = [post(`${chinaApiBaseUrl}/user/get`), post(`${chinaApiBaseUrl}/user/sing`)];
    // No account token is held, so no refresh is tried; both callers get their own 401 back, and
    // two refusals bring one message.
    asked.forEach(({ sent }) => refuse(sent));
    for (const { answer } of asked) expect(await answer).toMatchObject({ status: 401 });
    expect(toast).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(navigateRoot).toHaveBeenCalledOnce());
  });

  it('that meets no network, or a service that is down, signs nobody out', async () => {
    signIn();
    // Status 0 is how HttpClient reports that no answer came. The caller sees the status of the
    // failed refresh, not the 401 before it, and the second round needs the tokens that the first
    // must leave in place.
    for (const status of [0, 503]) {
      const theme = post(`${core}/v1/theme`);
      refuse(theme.sent);
      refuse(await next(refreshUrl), status);
      expect((await theme.answer).status).toBe(status);
    }
    expect(navigateRoot).not.toHaveBeenCalled();
  });
});

describe('a refusal', () => {
  const over = { code: 20003, message: 'Signed in elsewhere' };
  // Code 20003 ends the session on 400, 403 and 404, but not on 500, and a 403 with another code
  // leaves it.
  const cases = [
    { status: 400, body: over, ends: true },
    { status: 403, body: over, ends: true },
    { status: 404, body: over, ends: true },
    { status: 403, body: { code: 1, message: 'Wrong signature' }, ends: false },
    { status: 404, body: null, ends: false },
    { status: 500, body: over, ends: false },
  ];

  for (const { status, body, ends } of cases) {
    it(`${status} with ${JSON.stringify(body)} ${ends ? 'ends' : 'leaves'} the session`, async () => {
      signIn();
      const { sent, answer } = post(`${apiBaseUrl}/user/get`);
      refuse(sent, status, body);
      const error = await answer;
      expect(error).toBeInstanceOf(HttpErrorResponse);
      expect(error).toMatchObject({ status, error: body });
      // Waiting first gives a navigation the time to happen; otherwise a count of 0 would prove
      // little.
      await settled();
      expect(navigateRoot).toHaveBeenCalledTimes(ends ? 1 : 0);
      const { message } = over;
      if (ends)
        await vi.waitFor(() => expect(toast).toHaveBeenCalledWith(expect.objectContaining({ message })));
      else expect(toast).not.toHaveBeenCalled();
    });
  }

  it('that comes after the next user signed in touches neither their session nor their account', async () => {
    const tokens = signIn();
    // All three carry tokens of the first user, and their refusals arrive when the next one is
    // signed in. They must start no refresh and leave the new account token alone, so each caller
    // simply gets its error.
    const late = [post(`${core}/v2/gift`), post(`${apiBaseUrl}/user/get`), post(`${core}/v1/theme`)];
    tokens.logout();
    signIn(' of the next user');
    refuse(late[0].sent);
    refuse(late[1].sent);
    refuse(late[2].sent, 403, over);
    for (const { answer } of late) expect(await answer).toBeInstanceOf(HttpErrorResponse);
    expect(tokens.SSOAccessToken).toBe('account of the next user');
  });
});

describe('a signature that is refused', () => {
  const hour = 3_600_000;
  // An hour's difference either way, in milliseconds, brings a second attempt; half a minute does
  // not, nor does code 20001, nor the China edition.
  const cases = [
    { lead: -hour, code: 1, again: true },
    { lead: hour, code: undefined, again: true },
    { lead: 30_000, code: 1, again: false },
    { lead: hour, code: 20001, again: false },
    { lead: hour, code: 1, china: true, again: false },
  ];

  it.each(cases)('goes out again by the services’ clock: %o', async ({ lead, code, china, again }) => {
    clockLead = lead;
    if (china) runAs('china');
    const url = `${account}/v1/authentication?grant_type=PASSWORD`;
    const { sent, answer } = post(url);
    refuse(sent, 403, { code });
    if (again) {
      const repeat = await next(url);
      // The repeat must be stamped with the phone's time plus the lead: for an hour behind, about
      // 3,600,000 less than Date.now().
      const ahead = Number(repeat.request.headers.get('xxx-kr-timestamp')) - Date.now();
      expect(Math.abs(ahead - lead)).toBeLessThan(5_000);
      // Refused once more, it is not sent a third time; the caller gets the 403.
      refuse(repeat, 403, { code: 1 });
    }
    expect(await answer).toMatchObject({ status: 403 });
  });

  it('does so as well with a token that was renewed', async () => {
    clockLead = hour;
    signIn();
    const { sent, answer } = post(`${core}/v1/theme`);
    refuse(sent);
    (await next(refreshUrl)).flush(accountPair);
    // Three attempts in all: 401 for the old token, 403 for the signature, then one by the
    // services' clock that still has to carry account2.
    refuse(await next(`${core}/v1/theme`), 403, { code: 1 });
    const repeat = await next(`${core}/v1/theme`);
    expect(bearerOf(repeat)).toBe('Bearer account2');
    repeat.flush({ status: 'SUCCESS' });
    expect(await answer).toEqual({ status: 'SUCCESS' });
  });
});
