import { HttpClient, HttpErrorResponse, HttpEventType, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  defer,
  filter,
  finalize,
  firstValueFrom,
  map,
  of,
  retry,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { doubtNetwork, isConnected, reconnected$ } from '../../device/network';
import { Edition } from '../edition';
import { held, publish } from '../held';
import { Dialogs } from '../overlays/dialogs';
import { endedSessions, silenceForNow } from '../overlays/silence';
import { soundAnswer } from '../records/sound-answer';
import { Here } from '../session/here';
import { showUnderWay } from '../under-way';
import { ApiReply, Refused, SsoReply, Verdict, accepted, isLost, isRefusal, isUndecided } from './api-reply';

/** How long the guest waits for an answer. */
const patienceMs = 30_000;
/** From then on it may be the network that does not answer. */
const doubtMs = 4_000;

const tooLate = 'No answer in time';
const unsent = 'No network to send it';

export interface Asking {
  /** Names the country and the outlet where the guest is, as most requests do. */
  here?: boolean;
  /** Gives up after so many ms. */
  patience?: number;
  /** The answer is a text, not a record. */
  text?: boolean;
}

interface Responding extends Pick<Asking, 'patience' | 'text'> {
  /** Hears how much of the body has got out, from 0 to 1. */
  progress?: (share: number) => void;
}

export interface Reading extends Asking {
  /** Which answers count; those that say nothing against it, if nothing else is said. */
  verdict?: Verdict;
}

export interface Sending extends Reading {
  /** The page rests under a cover until the answer is there. */
  cover?: boolean;
  /** Twice is as good as once: it is sent again when the connection breaks. */
  repeats?: boolean;
}

/** What backends say when they refuse, beside what the operation's reply holds. */
export interface Refusal {
  success?: unknown;
  message?: string;
  error?: unknown;
  code?: unknown;
  /** Seconds to wait before the next try. */
  limitTime?: number;
}

/**
 * What has become of a guest's wish. When the answer is lost, nobody knows: it may have been done, unless the phone had
 * no network to send it.
 */
export type Outcome<T> =
  | { is: 'accepted'; reply: T }
  | { is: 'refused'; reply: Partial<T> & Refusal }
  | { is: 'lost'; unsent?: boolean };

/**
 * The one way to ask a backend. It knows the time limit, when to ask again, and what counts as accepted, refused
 * and lost. A path goes to the application backend of the running edition; a whole address goes where it says.
 */
@Injectable({ providedIn: 'root' })
export class Backend {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly dialogs = inject(Dialogs);

  /** How many deeds of the guest wait for their answers. */
  readonly deeds = held(0);

  /** For what the guest wants done: never rejects. Only a clear yes is one, unless `verdict` says otherwise. */
  async send<T extends object = ApiReply>(
    path: string,
    body: object = {},
    { cover, repeats, verdict = 'needed', ...asking }: Sending = {},
  ): Promise<Outcome<T>> {
    const uncover = cover ? this.dialogs.load('swal.Please wait') : undefined;
    publish(this.deeds, this.deeds.value + 1);
    const session = endedSessions();
    try {
      const answer = this.post<T | null>(path, body, asking);
      const reply = await showUnderWay(firstValueFrom(repeats ? answer.pipe(sendAgain()) : answer));
      if (accepted(reply as ApiReply | null, verdict)) return { is: 'accepted', reply: (reply ?? {}) as T };
      return refusedWith(reply ?? {});
    } catch (error) {
      return outcomeOf(error);
    } finally {
      publish(this.deeds, this.deeds.value - 1);
      if (session !== endedSessions()) silenceForNow();
      void uncover?.();
    }
  }

  /** The answer, whatever it says. Rejects when none comes, and when the request is refused as a whole. */
  ask<T>(path: string, body: object | null = {}, asking: Asking = {}): Promise<T> {
    return showUnderWay(firstValueFrom(this.post<T>(path, body, asking)));
  }

  /**
   * The same as a stream; leaving it takes the request back. The place is read when the request goes out: a repeated
   * one names where the guest is by then.
   */
  post<T>(path: string, body: object | null = {}, { here, patience, text }: Asking = {}): Observable<T> {
    return defer(() => {
      const url = path.startsWith('/') ? this.edition.api + path : path;
      const whole = here ? { ...this.here.place(), ...body } : body;
      return this.respond<T>('POST', url, whole, { patience, text }).pipe(
        map((response) => response.body as T),
      );
    });
  }

  /**
   * The `data` of an answer. Asks again when the answer is lost; fails when it stays lost or is a refusal, so that
   * the page can say so.
   */
  read<T>(path: string, body: object = {}, reading: Reading = {}): Observable<T> {
    return this.readReply<ApiReply<T>>(path, body, reading).pipe(map(({ data }) => data as T));
  }

  /** The whole of such an answer. */
  readReply<T extends ApiReply>(
    path: string,
    body: object = {},
    { verdict = 'optional', ...asking }: Reading = {},
  ): Observable<T> {
    return this.post<T | null>(path, body, asking).pipe(
      askAgain(),
      map((reply) => {
        if (!reply || !accepted(reply, verdict)) throw new Refused(reply?.message);
        return reply;
      }),
    );
  }

  /**
   * For what only refreshes what is shown: without a sound answer that has `data`, all stays as it was. Nobody waits for
   * it, so it is asked for again when none comes, and without a network it waits for one.
   */
  refresh<T>(path: string, body: object = {}, reading: Reading = {}): Observable<T> {
    return this.refreshReply<ApiReply<T>>(path, body, reading).pipe(
      map(({ data }) => data),
      filter((data) => data != null),
    );
  }

  /** The same with the whole answer. */
  refreshReply<T extends ApiReply>(path: string, body?: object, reading?: Reading): Observable<T> {
    const next = (error: unknown, tries: number) =>
      isLate(error) && tries <= 3 ? timer(3_000) : throwError(() => error);
    return this.readReply<T>(path, body, reading).pipe(
      retry({ delay: (error, tries) => (isConnected() ? next(error, tries) : reconnected$) }),
      catchError(() => EMPTY),
    );
  }

  get<T>(url: string, patience = patienceMs): Promise<T> {
    return firstValueFrom(this.respond<T>('GET', url, null, { patience }).pipe(map(({ body }) => body as T)));
  }

  /** The response with status and headers, for services that speak with those. */
  respond<T>(
    method: 'GET' | 'POST' | 'PUT' | 'DELETE',
    url: string,
    body: object | null = null,
    { patience = patienceMs, text, progress }: Responding = {},
  ): Observable<HttpResponse<T>> {
    const responseType = (text ? 'text' : 'json') as 'json';
    const options = { body, observe: 'events', reportProgress: true, responseType } as const;
    return this.http.request<T>(method, url, options).pipe(
      followed(),
      filter(({ type }) => type !== HttpEventType.DownloadProgress),
      // Begins anew with every part of an upload that gets out.
      timeout({
        each: patience,
        with: () => throwError(() => new HttpErrorResponse({ url, statusText: tooLate })),
      }),
      tap((event) => {
        if (event.type === HttpEventType.UploadProgress) progress?.(event.loaded / (event.total ?? Infinity));
      }),
      filter((event) => event.type === HttpEventType.Response),
      map((response) => response.clone({ body: soundAnswer(response.body) as T })),
    );
  }
}

const isLate = (error: unknown) => (error as HttpErrorResponse).statusText === tooLate;

/** A request that stays unanswered, or gets nowhere, makes the phone look at its network. */
function followed<T>(): MonoTypeOperatorFunction<T> {
  return (answer) =>
    defer(() => {
      const isSent = navigator.onLine;
      const doubt = setTimeout(doubtNetwork, doubtMs);
      return answer.pipe(
        catchError((error: HttpErrorResponse) => {
          if (error.status === 0) doubtNetwork();
          throw isSent ? error : new HttpErrorResponse({ statusText: unsent });
        }),
        finalize(() => clearTimeout(doubt)),
      );
    });
}

/**
 * Asks again when an answer is lost on the way. Without a network nobody is there to be asked, and who has waited for an
 * answer in vain may choose what to do.
 */
export function askAgain<T>() {
  const mayHelp = (error: unknown) => isUndecided(error) && !isLate(error) && isConnected();
  return retry<T>({ count: 3, delay: (error) => (mayHelp(error) ? timer(3_000) : throwError(() => error)) });
}

/** For a record that may be gone: a clear no means that there is none, and that asking again would not bring it. */
export function noneIfRefused<T>() {
  return catchError<T, Observable<T | undefined>>((error) =>
    isRefusal(error) ? of(undefined) : throwError(() => error),
  );
}

/** The same for a request that rejects. */
export function outcomeOf<T>(error: unknown): Outcome<T> {
  const { statusText, error: body } = error as HttpErrorResponse;
  return isLost(error) ? { is: 'lost', unsent: statusText === unsent } : refusedWith(body);
}

/** Sends once more what the connection has lost. Whoever has waited for an answer in vain does not wait again. */
export function sendAgain<T>() {
  const mayHelp = (error: unknown) => isUndecided(error) && !isLate(error) && isConnected();
  return retry<T>({ count: 1, delay: (error) => (mayHelp(error) ? timer(1_000) : throwError(() => error)) });
}

/** What has become of a deed that the account service, or one beside it, was asked for. */
export async function outcomeOfReply<T>(asked: Promise<SsoReply<T>>): Promise<Outcome<SsoReply<T>>> {
  try {
    const reply = await asked;
    return { is: reply.status === 'SUCCESS' ? 'accepted' : 'refused', reply };
  } catch (error) {
    return outcomeOf(error);
  }
}

/** Without an answer it may be done all the same, and a second try would do it again. */
export const isUnsure = (outcome: Outcome<object>) => outcome.is === 'lost' && !outcome.unsent;

/** Why something was not done, or may not have been, as text or translation key for the guest. */
export function reasonOf(outcome: Outcome<object>): string {
  if (outcome.is === 'lost') return outcome.unsent ? 'swal.Nothing was sent' : 'swal.It may be done already';
  const message = outcome.is === 'refused' && (outcome.reply as Refusal).message;
  return message || 'swal.Something Went Wrong';
}

/** A page's own words for what was not done, unless it never left the phone. */
export const orUnsent = (words: string, outcome: Outcome<object>) =>
  outcome.is === 'lost' && outcome.unsent ? reasonOf(outcome) : words;

/** The time limit for what is no request of ours: a write into the database never ends without a network. */
export function answerOf<T>(answer: Promise<T> | Observable<T>, patience = patienceMs): Promise<T> {
  return firstValueFrom(defer(() => answer).pipe(timeout(patience)));
}

/** A refusal without a readable body says nothing. */
function refusedWith<T>(body: unknown): Outcome<T> {
  return {
    is: 'refused',
    reply: (typeof body === 'object' && body !== null ? body : {}) as Partial<T> & Refusal,
  };
}
