/*
 * Turns each operation of the three services into one HTTP request and its answer into a promise.
 * The methods build the address and pick a helper: `ask` returns the body and rejects an empty
 * one, `done` insists on a 204, `detail` resolves with the error, and `respond` gives the whole
 * response. A rejection can therefore be the HTTP error or a plain text, and callers have to
 * expect both. The class keeps no state: tokens are returned, not stored.
 */
import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, firstValueFrom, map, throwError } from 'rxjs';
import { environment } from '../../../environments/environment';
import { SsoReply } from '../http/api-reply';
import { Backend, sendAgain } from '../http/backend';
import { LuckyGiftReceipt, LuckyGiftSection } from '../records/gifts';
import { SSOCountry, SSOOutlet } from '../records/settings';
import { SSOUserInfo } from '../records/user';

const { account, core, gateway } = environment;

/** A request without an answer gives up before the guest overlay does, so that its page can say so. */
const patienceMs = 20_000;

/**
 * The pair of the account service. Its names are in camel case and those of `AppTokens` in snake
 * case, so the compiler notices when one pair is passed for the other.
 */
export interface AccountTokens {
  accessToken: string;
  refreshToken: string;
}

export interface AppTokens {
  access_token: string;
  refresh_token: string;
}

export type CodeType = 'LOGIN' | 'REGISTRATION' | 'RESET_PASSWORD';

export interface DeviceRecord {
  uuid: string;
  name: string;
  model: string;
  platform: string;
  os: string;
}

/** A booking theme of the stage. */
export interface PlayerTheme {
  id: number;
  name: string;
  nameDisplay?: string;
  thumbnail: string;
  theme: unknown;
  /** A video that shows it to those who do not own it. */
  previewLink?: string | null;
  price: number;
  owned: number;
}

/** Where the provider's payment page waits: the `Location` of a 201. */
export interface PaymentPage<T = unknown> {
  res: HttpResponse<T>;
  location: string | null;
}

/** An event that guests join with a code on the outlet's screen. */
interface GameRecord {
  uuid: string;
  type: string;
  /** Gems that joining costs. */
  amount: number;
  npc?: { name: string; picture: string };
  /** The ways to attack, as they come. */
  skills?: unknown;
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/**
 * The only client of the account, core and gateway service. It fixes path, query and body and what counts
 * as an answer; signing, tokens and the end of a session are the interceptor's. Callers encode what they put into an address,
 * but for the ids of people.
 */
@Injectable({ providedIn: 'root' })
export class SsoService {
  private readonly backend = inject(Backend);

  /**
   * The values go into the query as they come, so they must arrive encoded: a password "a&b" has
   * to be passed as "a%26b", or the part after the ampersand would be read as another parameter.
   */
  ssoLogin(grantType: string, username: string, password: string) {
    const query = `grant_type=${grantType}&username=${username}&password=${password}`;
    return this.ask<AccountTokens>(
      'POST',
      `${account}/v1/authentication?${query}`,
      'SSO-v1-authentication - Error',
    );
  }

  /**
   * Gives the Observable itself, where the other operations give a promise. A 401 becomes the text
   * "Unauthenticated - 401", by which a caller can tell a refused token from a failed connection;
   * other errors pass unchanged. The check for an empty body comes after `catchError`, so its text
   * does not run through that handler.
   */
  ssoRefresh(grantType: string, refreshToken: string): Observable<SsoReply<AccountTokens>> {
    const url = `${account}/v1/authentication?grant_type=${grantType}&refresh_token=${refreshToken}`;
    return this.request<SsoReply<AccountTokens> | null>('POST', url).pipe(
      catchError((error: HttpErrorResponse) =>
        throwError(() => (error.status === 401 ? 'Unauthenticated - 401' : error)),
      ),
      map(({ body }) => notEmpty(body, 'SSO-v1-RefreshToken - Error')),
    );
  }

  checkAuth() {
    return this.ask<AppTokens>('GET', `${account}/v1/authorization`, 'SSO-v1-authorization - Error');
  }

  phoneLogin(phone: string, type: CodeType, challenge: string | null) {
    const query = `phoneNumber=${phone}&type=${type}&method=SMS&challenge=${challenge}`;
    return this.ask<{ expiresIn?: number }>('GET', `${account}/v1/otp/token?${query}`, 'SSO-v1-OTP - Error');
  }

  otpVerify(phone: string, code: string, type: CodeType) {
    const url = `${account}/v1/otp/token?type=${type}&phoneNumber=${phone}&code=${code}`;
    return this.ask<AccountTokens>('POST', url, 'SSO-v1-OTP Verify - Error');
  }

  register(record: object) {
    return this.ask<AccountTokens>('POST', `${account}/v1/register`, 'SSO-v1-register - Error', record);
  }

  /**
   * Only the reply as a whole is tested for emptiness, so a `data` of 0 still reaches the caller.
   */
  accountVerify(username: string) {
    const url = `${account}/v1/verify?username=${username}`;
    return this.ask<number>('GET', url, 'SSO-v1-accountVerify - Error');
  }

  /** Resolves with an empty reply as well: the caller tests `status`. */
  getUserInfo(countryKey?: string): Promise<SsoReply<SSOUserInfo>> {
    // Without a key, or with an empty one, the query is left out altogether.
    const url = `${account}/v1/me${countryKey ? `?countryKey=${countryKey}` : ''}`;
    return this.backend.get(url, patienceMs);
  }

  updateUserInfo(record: SSOUserInfo) {
    // The one operation here that is piped through `sendAgain`. By the HTTP standard a repeated
    // PUT leaves the same state as a single one; a POST that pays or sends something gives no such
    // promise.
    const request = this.request<SsoReply<unknown> | null>('PUT', `${account}/v1/me`, record);
    return replyOf(
      request.pipe(sendAgain<HttpResponse<SsoReply<unknown> | null>>()),
      'SSO-v1-Update ME - Error',
    );
  }

  deleteUser() {
    return this.ask('DELETE', `${account}/v1/me`, 'SSO-v1-DELETE ME - Error');
  }

  updatePassword(record: { username: string; password: string }) {
    return this.done('PUT', `${account}/v1/me/password`, 'SSO-v1-Update Password - Error', record);
  }

  resetPassword(record: object) {
    return this.done('POST', `${account}/v1/reset-password`, 'SSO-v1-Reset Password - Error', record);
  }

  getPlayerInfo(userId: string, countryKey: string) {
    // Both values are encoded here, so pass them raw: an id "a/b" becomes "a%2Fb" and stays one
    // segment of the path, while an encoded one would be encoded twice.
    const url = `${account}/v1/user/${encodeURIComponent(userId)}?countryKey=${encodeURIComponent(countryKey)}`;
    return this.ask<SSOUserInfo>('GET', url, 'SSO-v1-getPlayerInfo - Error');
  }

  getMySubscription(countryKey: string) {
    const url = `${account}/v1/me/subscription?countryKey=${countryKey}&type=MEMBERSHIP`;
    return this.ask<unknown[]>('GET', url, 'SSO-v1-getMySubscription - Error');
  }

  guestBinder(record: object) {
    return this.done('PUT', `${account}/v1/me/verify/guest`, 'SSO-v1-Guest Binder - Error', record);
  }

  getPlayerTheme(countryKey: string, outletCode: string) {
    const url = `${core}/v1/theme/user/list?countryKey=${countryKey}&outletCode=${outletCode}`;
    return this.ask<PlayerTheme[]>('GET', url, 'SSO-v1-getPlayerTheme - Error');
  }

  /**
   * Check `status` before using the data: a failed request resolves too, with the error in place
   * of the reply. An empty reply still rejects.
   */
  getCountryDetail(key: string) {
    return this.detail<SSOCountry>(`${core}/v1/countries?key=${key}`, 'SSO-v1-Country Detail - Error');
  }

  getOutletDetail(code: string) {
    return this.detail<SSOOutlet>(`${core}/v1/outlets?code=${code}`, 'SSO-v1-Outlet Detail - Error');
  }

  sendText(record: object) {
    return this.ask('POST', `${core}/v1/message/send`, 'SSO-v1-sendText - Error', record);
  }

  requestWish(record: object) {
    return this.ask('POST', `${core}/v1/message/send`, 'SSO-v1-SubscribeProduct - Error', record);
  }

  getSubProduct(type: string, countryKey: string) {
    const url = `${core}/v1/product?type=${type}&countryKey=${countryKey}`;
    return this.ask<unknown[]>('GET', url, 'SSO-v1-getSubscribeProduct - Error');
  }

  deviceRegister(record: DeviceRecord) {
    const text = 'SSO-v1-Device Register - Error';
    // Without a `core` address nothing is sent, and the caller gets the same text as for an empty
    // reply, so one handler covers both.
    return core ? this.ask('POST', `${core}/v1/device/register`, text, record) : Promise.reject(text);
  }

  /**
   * The same request as `gameChecker`, just as `luckydrawJoiner` is `gameJoiner`: a change to
   * either game method reaches the lucky draw as well.
   */
  luckydrawChecker(gameId: string) {
    return this.gameChecker(gameId);
  }

  gameChecker(gameId: string) {
    const url = `${core}/v2/event/game/${gameId}`;
    return this.ask<GameRecord>('GET', url, 'SSO-v2-Luckydraw Checker - Error');
  }

  luckydrawJoiner(gameId: string) {
    return this.gameJoiner(gameId);
  }

  /** The caller accepts only a 204. */
  gameJoiner(gameId: string) {
    // `ask` would not do here: a 204 has no body and would be rejected as empty.
    return this.respond('GET', `${core}/v2/event/game/${gameId}/join`);
  }

  giftLoader(countryKey: string, outletCode: string) {
    const url = `${core}/v2/gift?countryKey=${countryKey}&outletCode=${outletCode}`;
    return this.ask<LuckyGiftSection[]>('GET', url, 'SSO-v2-Gift Loader - Error');
  }

  giftSender(countryKey: string, outletCode: string, record: object) {
    const url = `${core}/v2/gift/transaction?countryKey=${countryKey}&outletCode=${outletCode}`;
    return this.ask<LuckyGiftReceipt>('POST', url, 'SSO-v2-Gift Sender - Error', record);
  }

  /**
   * The payment intent comes in the body, for a payment within the app. `subscribeProduct` starts
   * the same subscription but leads to a payment page.
   */
  subscribeProductNative(productId: string, outletCode: string) {
    const url = `${gateway}/v1/transaction/membership/${productId}/subscribe/payment_intents?outletCode=${outletCode}`;
    return this.ask<{ paymentIntent: string }>('POST', url, 'SSO-v1-SubscribeProductNative - Error');
  }

  subscribeProduct(productId: string, outletCode: string): Promise<PaymentPage> {
    const url = `${gateway}/v1/transaction/membership/${productId}/subscribe?outletCode=${outletCode}`;
    // The address of the page is in a header, which `ask` would drop along with the rest of the
    // response. The body is not checked, so an empty one is no failure here.
    return this.respond('POST', url).then(withLocation);
  }

  unsubscribeProduct(productId: string) {
    const url = `${gateway}/v1/transaction/membership/${productId}/unsubscribe`;
    return this.ask('POST', url, 'SSO-v1-SubscribeProduct - Error');
  }

  claimSubscribe(productId: string) {
    const url = `${gateway}/v1/transaction/membership/${productId}/claim`;
    return this.ask<{ key: string; value: unknown; thumbnail?: string }[]>(
      'POST',
      url,
      'SSO-v1-SubscribeProduct - Error',
    );
  }

  /**
   * Differs from `instantTopup` as the two ways to subscribe do: here the body carries what is
   * needed, there the `Location` header.
   */
  nativeInstantTopup(record: object) {
    const url = `${gateway}/v1/transaction/topup/instant/payment_intents`;
    return this.ask<{ paymentIntent: string; uuid: string }>(
      'POST',
      url,
      'SSO-v1-Native Instant Topup - Error',
      record,
    );
  }

  instantTopup(record: object): Promise<PaymentPage> {
    return this.respond('POST', `${gateway}/v1/transaction/instant/topup`, record).then(withLocation);
  }

  checkInstantTopup(transactionId: string) {
    const url = `${gateway}/v1/transaction?uuid=${transactionId}`;
    return this.ask<{ uuid: string }>('GET', url, 'SSO-v1-Instant Topup CHECKER - Error');
  }

  /** Most operations: an empty reply is a failure, told by the operation's own text. */
  private ask<T = unknown>(
    method: Method,
    url: string,
    emptyText: string,
    body: object | null = null,
  ): Promise<SsoReply<T>> {
    return replyOf(this.request<SsoReply<T> | null>(method, url, body), emptyText);
  }

  /** A failed request resolves with its error, whose `status` is never "SUCCESS": the app can do without details. */
  private async detail<T>(url: string, emptyText: string): Promise<SsoReply<T>> {
    // The caught error takes the place of the reply. Being an object it passes `notEmpty`, which
    // leaves only an empty body to throw.
    const reply = await this.backend.get<SsoReply<T> | null>(url, patienceMs).catch((error) => error);
    return notEmpty(reply, emptyText);
  }

  private respond(method: Method, url: string, body: object | null = null): Promise<HttpResponse<unknown>> {
    return firstValueFrom(this.request(method, url, body));
  }

  private request<T>(method: Method, url: string, body: object | null = null): Observable<HttpResponse<T>> {
    // All requests but those of `backend.get` pass here, and those are given the same patience.
    // The full response is kept because `done` needs its status and `withLocation` its headers.
    return this.backend.respond(method, url, body, { patience: patienceMs });
  }

  /** Operations that are done only when the service answers 204. */
  private async done(
    method: Method,
    url: string,
    text: string,
    body: object,
  ): Promise<HttpResponse<unknown>> {
    const response = await this.respond(method, url, body);
    // Reached only by successful answers, as an HTTP error has already rejected above. A 200 with
    // a body still throws.
    if (response.status !== 204) throw text;
    return response;
  }
}

/**
 * Subscribing through `firstValueFrom` sends the request, and what `notEmpty` throws inside `map`
 * becomes the rejection of the promise.
 */
function replyOf<R>(responses: Observable<HttpResponse<R | null>>, emptyText: string): Promise<R> {
  return firstValueFrom(responses.pipe(map(({ body }) => notEmpty(body, emptyText))));
}

function notEmpty<T>(reply: T | null, text: string): T {
  // Throws the bare text, not an `Error`: a handler that reads `status` or `message` from it finds
  // undefined.
  if (!reply) throw text;
  return reply;
}

function withLocation(res: HttpResponse<unknown>): PaymentPage {
  // Null when the header is absent. In a browser, an answer from another origin shows `Location`
  // only if the service exposes that header, so null need not mean that none was sent.
  return { res, location: res.headers.get('Location') };
}
