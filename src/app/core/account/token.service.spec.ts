/*
 * Drives the real TokenService with the account service and the navigation mocked, and checks what
 * sign-in, refresh and sign-out leave in its fields, in localStorage and in the mocks. A refresh
 * stays open until a test emits on accountReply or appReply, so a test can sign out or ask again
 * while it is on its way. These Subjects replay nothing: a refresh has to be started before its
 * answer is emitted.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject, firstValueFrom } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { SsoReply } from '../http/api-reply';
import { ChinaDataService } from '../session/china-data.service';
import { DataService } from '../session/data.service';
import { AccountTokens, AppTokens, SsoService } from './sso.service';
import { TokenService } from './token.service';

const navigateRoot = vi.fn(async () => true);
let accountReply: Subject<SsoReply<AccountTokens>>;
let appReply: Subject<SsoReply<AppTokens>>;
/**
 * The arrow functions read the Subjects when called, so a test gets those that beforeEach has just
 * made. ssoRefresh returns an observable and checkAuth a promise, as the service uses them.
 */
const sso = { ssoRefresh: vi.fn(() => accountReply), checkAuth: vi.fn(() => firstValueFrom(appReply)) };

beforeEach(() => {
  vi.clearAllMocks();
  accountReply = new Subject();
  appReply = new Subject();
  TestBed.configureTestingModule({
    providers: [
      { provide: SsoService, useValue: sso },
      { provide: NavController, useValue: { navigateRoot } },
    ],
  });
});

function signedIn(): TokenService {
  const tokens = TestBed.inject(TokenService);
  tokens.storeSSOToken('account', 'account-refresh');
  tokens.storeToken('app', 'app-refresh');
  return tokens;
}

const newAccountPair = { status: 'SUCCESS', data: { accessToken: 'account2', refreshToken: 'refresh2' } };
const newAppPair = { status: 'SUCCESS', data: { access_token: 'app2', refresh_token: 'app-refresh2' } };

describe('the editions', () => {
  // For China the guest option plays no part: signInRoute returns before it is read.
  const cases = [
    { international: true, guests: true, leadsTo: 'login-new' },
    { international: true, guests: false, leadsTo: 'login-page?type=old' },
    { international: false, guests: true, leadsTo: 'china-login' },
  ];

  for (const { international, guests, leadsTo } of cases) {
    it(`${international ? 'international' : 'China'}: its store hears of a sign-in, sign-out leads to ${leadsTo}`, async () => {
      const data = TestBed.inject(DataService);
      const china = TestBed.inject(ChinaDataService);
      // Has to come before signedIn, because storeToken picks the store that gets the login time
      // by the edition at that moment.
      runAs(international ? 'international' : 'china');
      data.updateGuestOpt(guests);
      const tokens = signedIn();
      expect([data.loginInfo.value > 0, china.loginInfo.value > 0]).toEqual([international, !international]);
      tokens.logout();
      // logout navigates from a setTimeout, so the call has not been made yet when it returns.
      await vi.waitFor(() => expect(navigateRoot).toHaveBeenCalledExactlyOnceWith(leadsTo));
    });
  }
});

describe('signing out', () => {
  it('forgets the session but not the phone, and no failing service stops it', async () => {
    const ofGuest = ['KR_USER_ID', 'k_country', 'prestoAgree', 'KrecentUsers'];
    for (const key of [...ofGuest, 'KR_DEVICE_ID', 'K_LOGIN_HISTORY']) localStorage.setItem(key, 'x');
    const tokens = signedIn();
    const last = vi.fn();
    // Throws before there is a promise. logout calls its callbacks inside an async function, which
    // turns this into a rejection as well, so the loop still reaches the last one.
    tokens.onLogout(() => {
      throw new Error('at once');
    });
    tokens.onLogout(() => Promise.reject(new Error('later')));
    tokens.onLogout(last);
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    tokens.logout();
    // The warnings come from catch handlers, which run only after logout has returned.
    await settled();

    expect(warn).toHaveBeenCalledTimes(2);
    expect(last).toHaveBeenCalledOnce();
    expect(Object.keys(localStorage).sort()).toEqual(['KR_DEVICE_ID', 'K_LOGIN_HISTORY']);
    expect([tokens.currentAccessToken, tokens.SSOAccessToken]).toEqual([null, null]);
    expect([tokens.isAuthenticated.value, tokens.isSSOAuthenticated.value]).toEqual([false, false]);
  });

  it('takes along what lies over the page', () => {
    const dismiss = vi.fn();
    const sheets = ['ion-modal', 'ion-action-sheet'].map((tag) =>
      Object.assign(document.createElement(tag), { dismiss }),
    );
    document.body.append(...sheets);
    signedIn().logout();
    // Removed before the expectation, so that a failure leaves no sheet on the page for later
    // tests.
    sheets.forEach((sheet) => sheet.remove());
    expect(dismiss).toHaveBeenCalledTimes(2);
  });

  it('holds against a refresh that answers later', async () => {
    const tokens = signedIn();
    const refreshes = [firstValueFrom(tokens.SSOrefreshToken()), firstValueFrom(tokens.refreshToken())];
    // Both refreshes noted endedSessions() when they began. Sign-out changes that number, so
    // assertSession throws before either pair is stored.
    tokens.logout();
    accountReply.next(newAccountPair);
    appReply.next(newAppPair);
    for (const refresh of refreshes) await expect(refresh).rejects.toThrow('The session has ended.');
    expect(localStorage).toHaveLength(0);
  });

  it('leaves the next user a refresh of their own', async () => {
    const tokens = signedIn();
    const former = firstValueFrom(tokens.SSOrefreshToken());
    tokens.logout();
    tokens.storeSSOToken('next', 'next-refresh');
    tokens.SSOrefreshToken();
    expect(sso.ssoRefresh).toHaveBeenLastCalledWith('REFRESH_TOKEN', 'next-refresh');
    // Both refreshes wait on the same Subject, so one answer reaches both: the former fails on its
    // session, the new one stores account2.
    accountReply.next(newAccountPair);
    await expect(former).rejects.toThrow();
    expect(tokens.SSOAccessToken).toBe('account2');
  });
});

describe('refreshing', () => {
  it('the account pair runs once for all who ask meanwhile, and again for who asks later', async () => {
    const tokens = signedIn();
    // The socket variant goes through SSOrefreshToken and joins the run under way, hence one
    // request and the same reply for both.
    const asked = [firstValueFrom(tokens.SSOrefreshToken()), tokens.socketSSOrefreshToken()];
    accountReply.next(newAccountPair);
    expect(await Promise.all(asked)).toEqual([newAccountPair, newAccountPair]);
    expect(sso.ssoRefresh).toHaveBeenCalledExactlyOnceWith('REFRESH_TOKEN', 'account-refresh');
    expect([tokens.SSOAccessToken, tokens.ssoToken()]).toEqual(['account2', 'account2']);

    tokens.SSOrefreshToken();
    expect(sso.ssoRefresh).toHaveBeenLastCalledWith('REFRESH_TOKEN', 'refresh2');
  });

  it('keeps the stored tokens when the reply refuses', async () => {
    const tokens = signedIn();
    const refreshes = [firstValueFrom(tokens.SSOrefreshToken()), firstValueFrom(tokens.refreshToken())];
    // The status is tested before anything is written, so both pairs stay. The refusals differ in
    // form: the account refresh rejects, the app refresh resolves with success false.
    accountReply.next({ ...newAccountPair, status: 'FAILED' });
    appReply.next({ ...newAppPair, status: 'FAILED' });
    await expect(refreshes[0]).rejects.toThrow('Invalid refresh token response');
    expect(await refreshes[1]).toEqual({ success: false });
    expect([tokens.SSOAccessToken, tokens.currentAccessToken]).toEqual(['account', 'app']);
  });

  it('without a refresh token gives no app pair, and signs out for the account pair', async () => {
    const tokens = TestBed.inject(TokenService);
    expect(await firstValueFrom(tokens.refreshToken())).toBeNull();
    expect(navigateRoot).not.toHaveBeenCalled();
    // refreshAccountPair signs out before it throws, whereas the missing app refresh token above
    // merely gave null.
    await expect(firstValueFrom(tokens.SSOrefreshToken())).rejects.toThrow();
    expect(await tokens.socketSSOrefreshToken()).toBeUndefined();
    await vi.waitFor(() => expect(navigateRoot).toHaveBeenCalled());
  });
});
