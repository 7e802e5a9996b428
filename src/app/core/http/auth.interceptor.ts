import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandlerFn,
  HttpHeaders,
  HttpInterceptorFn,
  HttpRequest,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, firstValueFrom, from, switchMap, throwError } from 'rxjs';
import { appVersion } from '../../../environments/constants';
import { apiBaseUrl, chinaApiBaseUrl, environment } from '../../../environments/environment';
import { storedPhoneId } from '../account/phone-id';
import { TokenService } from '../account/token.service';
import { Edition } from '../edition';
import { Dialogs } from '../overlays/dialogs';
import { endedSessions } from '../overlays/silence';
import { randomText } from '../random-text';
import { RealtimeDatabase } from '../realtime/database';
import { storedLanguage } from '../texts/stored-language';
import { isUndecided, isUnder } from './api-reply';
import { answerOf } from './backend';
import { generateSignature, generateSignatureV2, getLanguageCode } from './signature';

const { account, core, baseUrl } = environment;

const accountRefresh = `${account}/v1/authentication?grant_type=REFRESH_TOKEN`;

/** Signed, but without a token: whoever asks here is not signed in yet, or no longer. */
const signInPaths = [
  `${account}/v1/authentication`,
  `${account}/v1/register`,
  `${account}/v1/otp/token`,
  `${account}/v1/reset-password`,
  `${account}/v1/verify`,
  `${core}/v1/device/register`,
];

/** The code of a reply that says the sign-in has ended. */
const sessionOver = 20003;
/** The codes of all verdicts on what was asked for. A refusal without one may be about the signature. */
const verdicts = [10011, 10012, 20001, 20002, sessionOver, 20123, 44011];

/** A clock that is wrong by less signs well enough. */
const wrongClockMs = 60_000;
const clockPatienceMs = 5_000;

type Request = HttpRequest<unknown>;
type Response = Observable<HttpEvent<unknown>>;

export const authInterceptor: HttpInterceptorFn = (request, next) =>
  inject(AuthInterceptor).intercept(request, next);

/** Adds the credentials to every request on our services, and turns refused ones into session handling. */
@Injectable({ providedIn: 'root' })
class AuthInterceptor {
  private readonly tokens = inject(TokenService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly database = inject(RealtimeDatabase);

  constructor() {
    void this.tokens.loadToken();
  }

  intercept(request: Request, next: HttpHandlerFn): Response {
    if (this.isInBlockedList(request.urlWithParams)) return next(request);
    const session = endedSessions();
    const sent = this.addToken(request);
    return this.send(sent, next).pipe(
      catchError((error: unknown) => {
        // What the last user asked for must not be repeated for the next one, nor sign them out.
        const ofThisSession = session === endedSessions();
        if (ofThisSession && error instanceof HttpErrorResponse) {
          if (error.status === 401) return this.handle401Error(sent, next, error);
          if ([400, 403, 404].includes(error.status)) this.endSessionIfOver(error);
        }
        return throwError(() => error);
      }),
    );
  }

  /** Other hosts get no credentials: files, pictures, payment providers. */
  isInBlockedList(url: string): boolean {
    return !isOnAppBackend(url) && !isUnder(baseUrl, url);
  }

  addToken(request: Request): Request {
    const url = request.urlWithParams;
    const { currentAccessToken, SSOAccessToken } = this.tokens;
    if (currentAccessToken && isOnAppBackend(url)) {
      return withHeaders(request, bearer(currentAccessToken));
    }
    if (signInPaths.some((path) => url.startsWith(path))) return withHeaders(request, signed(request));
    if (SSOAccessToken) return withHeaders(request, { ...bearer(SSOAccessToken), ...signed(request) });
    return request;
  }

  /** The services refuse what a phone with a wrong clock has signed: it goes out once more, signed by their time. */
  private send(request: Request, next: HttpHandlerFn): Response {
    return next(request).pipe(
      catchError((error: HttpErrorResponse) => {
        const isVerdict = error.status !== 403 || verdicts.includes(error.error?.code);
        const isSigned = request.headers.has('xxx-kr-signature');
        if (isVerdict || !isSigned) throw error;
        return from(this.clockLead()).pipe(
          switchMap((lead) => {
            if (Math.abs(lead) < wrongClockMs) throw error;
            return next(request.clone({ setHeaders: signed(request, Date.now() + lead) }));
          }),
        );
      }),
    );
  }

  /** Read anew each time: the guest may have set the clock right. China has no such clock to ask. */
  private async clockLead(): Promise<number> {
    if (this.edition.is('china')) return 0;
    return answerOf(this.database.clockLead(), clockPatienceMs).catch(() => 0);
  }

  /** Renews the refused token and repeats the request, once: what the repeat brings goes to the caller. */
  private handle401Error(refused: Request, next: HttpHandlerFn, error: HttpErrorResponse): Response {
    const url = refused.urlWithParams;
    if (url.startsWith(accountRefresh)) {
      this.show('swal.Logged out due to authentication mismatch', 1500);
      this.tokens.logout();
      return throwError(() => error);
    }
    if (!this.tokens.SSOAccessToken) {
      // Only an account session pays for a new token; the China edition has none.
      if (isOnAppBackend(url) && authorization(refused)) {
        this.show('login-landing.Please sign in again', 3000);
        this.tokens.logout();
      }
      return throwError(() => error);
    }
    return from(this.renewToken(refused)).pipe(switchMap(() => this.send(this.addToken(refused), next)));
  }

  private async renewToken(refused: Request): Promise<void> {
    const onAppBackend = isOnAppBackend(refused.urlWithParams);
    // The account session pays for a new app pair, so its own refresh goes first.
    if (onAppBackend && this.tokens.isRefreshingToken) await this.renewAccountPair();
    const renewedMeanwhile = authorization(this.addToken(refused)) !== authorization(refused);
    if (!renewedMeanwhile) await (onAppBackend ? this.renewAppPair() : this.renewAccountPair());
  }

  private async renewAppPair(): Promise<void> {
    const refresh = await firstValueFrom(this.tokens.refreshToken());
    if (!refresh?.success) throw new Error('Token refresh failed');
  }

  /**
   * All who ask during a refresh share its result. When it is refused the session is over, and is ended once;
   * a lost network or a service that is down signs nobody out.
   */
  private async renewAccountPair(): Promise<void> {
    const session = endedSessions();
    try {
      await firstValueFrom(this.tokens.SSOrefreshToken());
    } catch (error) {
      if (session === endedSessions() && !isUndecided(error)) this.tokens.logout();
      throw error;
    }
  }

  private endSessionIfOver({ error: body }: HttpErrorResponse): void {
    if (body?.code !== sessionOver) return;
    this.show(body.message, 2000);
    this.tokens.logout();
  }

  private show(message: string, lasts: number): void {
    this.dialogs.toast({ message, lasts, color: 'danger' });
  }
}

function isOnAppBackend(url: string): boolean {
  return isUnder(apiBaseUrl, url) || isUnder(chinaApiBaseUrl, url);
}

function withHeaders(request: Request, headers: Record<string, string>): Request {
  return request.clone({ headers: new HttpHeaders(headers) });
}

function authorization(request: Request): string | null {
  return request.headers.get('Authorization');
}

function bearer(token: string): Record<string, string> {
  return { Authorization: `Bearer ${token}` };
}

function signed({ method, urlWithParams: url, body }: Request, now = Date.now()): Record<string, string> {
  const timestamp = String(now);
  const nonce = randomText(10);
  const sign = url.includes('v1') ? generateSignature : generateSignatureV2;
  return {
    'xxx-kr-identifier': environment.identifier,
    'xxx-kr-signature': sign(method, url, timestamp, nonce, body),
    'xxx-kr-timestamp': timestamp,
    'xxx-kr-nonce': nonce,
    'xxx-kr-device': storedPhoneId.read(),
    'xxx-kr-version': appVersion,
    'xxx-kr-locale': getLanguageCode(storedLanguage.read()) ?? 'en',
  };
}
