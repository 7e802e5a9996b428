import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { jwtDecode } from 'jwt-decode';
import { BehaviorSubject, Observable, firstValueFrom, from, of } from 'rxjs';
import { forgetGuest } from '../../device/stored-keys';
import { SsoReply } from '../http/api-reply';
import { closeOverlay } from '../overlays/overlay';
import { openOverlays } from '../overlays/page-lock';
import { endSession, endedSessions } from '../overlays/silence';
import { ChinaDataService } from '../session/china-data.service';
import { DataService } from '../session/data.service';
import { SavedAccounts } from './saved-accounts';
import { SharedStep } from './shared-step';
import { AccountTokens, SsoService } from './sso.service';
import { storedTokens } from './stored-tokens';

/** What a refresh of the app pair gave. */
export type AppRefresh = { success: true; accessToken: string } | { success: false };

/**
 * The holder of the session's two token pairs: the app pair for the application backends, and the account
 * pair for the account, core and gateway service and the live events.
 */
@Injectable({ providedIn: 'root' })
export class TokenService {
  private readonly sso = inject(SsoService);
  private readonly nav = inject(NavController);
  private readonly data = inject(DataService);
  private readonly chinaData = inject(ChinaDataService);
  private readonly saved = inject(SavedAccounts);

  currentAccessToken: string | null = storedTokens.access.read() || null;
  SSOAccessToken: string | null = storedTokens.ssoAccess.read() || null;
  readonly isAuthenticated = new BehaviorSubject<boolean | null>(null);
  readonly isSSOAuthenticated = new BehaviorSubject<boolean | null>(null);

  private readonly leaving: (() => unknown)[] = [];
  private readonly appRefresh = new SharedStep(() => this.refreshAppPair());
  /** A refresh token is good for one use. */
  private readonly accountRefresh = new SharedStep(() => this.refreshAccountPair());

  /** Whether a session is stored; the backend tells whether it still holds. */
  get hasSession(): boolean {
    return !!storedTokens.access.read() && !!storedTokens.refresh.read();
  }

  /** Whose the app token is; undefined when it cannot be read. Its signature is the backend's matter. */
  get uid(): string | undefined {
    try {
      const { uid } = jwtDecode<{ uid?: string | number }>(storedTokens.access.read());
      return uid === undefined ? undefined : String(uid);
    } catch {
      return undefined;
    }
  }

  /** Whether the account pair is being refreshed. */
  get isRefreshingToken(): boolean {
    return this.accountRefresh.isRunning;
  }

  /** Whether sign-out leads to the welcome page, which offers a guest account. */
  get guestOpt(): boolean {
    return this.data.guestOptInfo.value;
  }

  async loadToken(): Promise<void> {
    const token = storedTokens.access.read();
    if (token) this.currentAccessToken = token;
    this.isAuthenticated.next(!!token);
  }

  async loadSSOToken(): Promise<void> {
    const token = storedTokens.ssoAccess.read();
    if (token) this.SSOAccessToken = token;
    this.isSSOAuthenticated.next(!!token);
  }

  /** Stores the pair of a sign-in; the start-up road goes on from the login time. */
  storeToken(access: string, refresh: string): void {
    this.storeRefresh(access, refresh);
    const store = this.data.isInternational ? this.data : this.chinaData;
    store.updateLoginStatus(Date.now());
  }

  /** Stores the pair of a refresh: nobody has signed in. */
  storeRefresh(access: string, refresh: string): void {
    this.currentAccessToken = access;
    storedTokens.access.write(access);
    storedTokens.refresh.write(refresh);
    this.isAuthenticated.next(true);
  }

  storeSSOToken(access: string, refresh: string): void {
    this.SSOAccessToken = access;
    storedTokens.ssoAccess.write(access);
    storedTokens.ssoRefresh.write(refresh);
    this.isSSOAuthenticated.next(true);
  }

  storeAccessToken(access: string): Observable<void> {
    this.currentAccessToken = access;
    storedTokens.access.write(access);
    return of(undefined);
  }

  storeSSOAccessToken(access: string): Observable<void> {
    this.SSOAccessToken = access;
    storedTokens.ssoAccess.write(access);
    return of(undefined);
  }

  ssoToken(): string {
    return storedTokens.ssoAccess.read();
  }

  /** Exchanges the account session for a new app pair; null without a stored app refresh token. */
  refreshToken(): Observable<AppRefresh | null> {
    return from(this.appRefresh.run());
  }

  SSOrefreshToken(): Observable<SsoReply<AccountTokens>> {
    return from(this.accountRefresh.run());
  }

  /** As `SSOrefreshToken`, but without a stored refresh token it signs out and resolves without a reply. */
  async socketSSOrefreshToken(): Promise<SsoReply<AccountTokens> | undefined> {
    if (storedTokens.ssoRefresh.read()) return firstValueFrom(this.SSOrefreshToken());
    this.logout();
    return undefined;
  }

  /**
   * Whatever serves the signed-in user ends with the session, and forgets what it knows of them: it registers here once.
   * What the phone keeps for them has gone by then.
   */
  onLogout(callback: () => unknown): void {
    this.leaving.push(callback);
  }

  logout(): void {
    endSession(!!this.currentAccessToken);
    this.appRefresh.forget();
    this.accountRefresh.forget();
    forgetGuest();
    this.currentAccessToken = null;
    this.SSOAccessToken = null;
    this.isAuthenticated.next(false);
    this.isSSOAuthenticated.next(false);
    for (const callback of this.leaving) {
      void (async () => callback())().catch(() => console.warn('A service did not end with the session.'));
    }
    closeOverlays();
    // Whoever still waited for an answer may lead elsewhere now. The last way holds.
    setTimeout(() => void this.nav.navigateRoot(this.signInRoute()));
  }

  /** The page for whoever is not signed in. */
  signInRoute(): string {
    if (!this.data.isInternational) return 'china-login';
    return this.guestOpt ? 'login-new' : 'login-page?type=old';
  }

  private async refreshAppPair(): Promise<AppRefresh | null> {
    if (!storedTokens.refresh.read()) return null;
    const session = endedSessions();
    const { status, data } = await this.sso.checkAuth();
    if (status !== 'SUCCESS') return { success: false };
    this.assertSession(session);
    this.storeRefresh(data.access_token, data.refresh_token);
    return { success: true, accessToken: data.access_token };
  }

  private async refreshAccountPair(): Promise<SsoReply<AccountTokens>> {
    const refreshToken = storedTokens.ssoRefresh.read();
    if (!refreshToken) {
      this.logout();
      throw new Error('No refresh token is stored.');
    }
    const session = endedSessions();
    const reply = await firstValueFrom(this.sso.ssoRefresh('REFRESH_TOKEN', refreshToken));
    if (reply.status !== 'SUCCESS') throw new Error('Invalid refresh token response');
    this.saved.renew(refreshToken, reply.data.accessToken, reply.data.refreshToken);
    this.assertSession(session);
    this.storeSSOToken(reply.data.accessToken, reply.data.refreshToken);
    return reply;
  }

  private assertSession(session: number): void {
    if (session !== endedSessions()) throw new Error('The session has ended.');
  }
}

/** What lies over the pages of a session does not go with them. */
function closeOverlays(): void {
  for (const overlay of openOverlays()) void closeOverlay(overlay);
}
