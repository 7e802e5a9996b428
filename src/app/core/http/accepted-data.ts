import {
  EMPTY,
  MonoTypeOperatorFunction,
  OperatorFunction,
  TimeoutError,
  catchError,
  filter,
  map,
  pipe,
  retry,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { patienceMs } from './answer-of';
import { ApiReply, accepted, isUndecided } from './api-reply';

/** Asks again when an answer is lost on the way, or does not come: for what the whole visit stands on. */
export function askAgain<T>(): MonoTypeOperatorFunction<T> {
  const isLost = (error: unknown) => error instanceof TimeoutError || isUndecided(error);
  const delay = (error: unknown) => (isLost(error) ? timer(3_000) : throwError(() => error));
  return pipe(timeout(patienceMs), retry({ count: 3, delay }));
}

/**
 * The `data` of an answer that only refreshes what the app shows. A refusal, a failure, or an answer without
 * data gives nothing, and what is shown stays as it was.
 */
export function acceptedData<T>(): OperatorFunction<ApiReply<T>, T> {
  return pipe(
    filter((reply) => reply?.success === undefined || accepted(reply)),
    map((reply) => reply?.data),
    filter((data) => data != null),
    catchError(() => EMPTY),
  );
}

/** The whole of such an answer, for what the backend must have accepted in so many words. */
export function acceptedReply<T extends ApiReply>(): MonoTypeOperatorFunction<T> {
  return pipe(
    filter((reply: T) => accepted(reply)),
    catchError(() => EMPTY),
  );
}
