import { HttpErrorResponse } from '@angular/common/http';

/** Reply of the application backends; operations add fields of their own beside `data`. */
export interface ApiReply<T = unknown> {
  success?: 0 | 1 | boolean;
  data?: T;
  message?: string;
}

/** Reply of the account, core and gateway service. */
export interface SsoReply<T = unknown> {
  status: string;
  data: T;
  message?: string;
}

/**
 * What a reply's `success` must say for the reply to count: that it is so ("needed"), nothing against it
 * ("optional"), or whatever it likes ("ignored").
 */
export type Verdict = 'needed' | 'optional' | 'ignored';

/** The one place that decides whether an application backend accepted an operation. */
export function accepted(reply: ApiReply | null | undefined, verdict: Verdict = 'needed'): boolean {
  const success = reply?.success;
  if (success === 1 || success === true || verdict === 'ignored') return true;
  return verdict === 'optional' && success == null;
}

/** A URL is on a base when it is the base, or goes on after it with a path, a query or a fragment. */
export function isUnder(base: string, url: string): boolean {
  return url.startsWith(base) && (url.length === base.length || '/?#'.includes(url[base.length]));
}

/**
 * Whether a request failed without a verdict: no network, a service that is down or too busy, or an answer that cannot
 * be read.
 */
export function isUndecided(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse)) return false;
  const { status } = error;
  return status < 300 || status === 429 || status >= 500;
}

/** Whether what was asked for may have been done although no answer came. */
export function isLost(error: unknown): boolean {
  return !(error instanceof HttpErrorResponse) || (isUndecided(error) && error.status !== 429);
}

/** A backend has said no to what was asked for. */
export class Refused extends Error {}

/** Whether a read failed with a clear no, which another try would only repeat. */
export function isRefusal(error: unknown): boolean {
  return error instanceof Refused || (error instanceof HttpErrorResponse && !isUndecided(error));
}

/**
 * An error as a log line may show it. The record of a failed request repeats its address, and addresses on the
 * account service carry passwords, codes and tokens.
 */
export function loggable(error: unknown): unknown {
  if (!(error instanceof HttpErrorResponse)) return error;
  return `HTTP ${error.status}, code ${error.error?.code ?? 'none'}`;
}
