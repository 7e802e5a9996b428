import {
  EMPTY,
  MonoTypeOperatorFunction,
  OperatorFunction,
  catchError,
  filter,
  map,
  pipe,
  retry,
} from 'rxjs';
import { ApiReply, accepted } from './api-reply';

/** Asks again when an answer is lost on the way: for what the whole visit stands on. */
export function askAgain<T>(): MonoTypeOperatorFunction<T> {
  return retry({ count: 3, delay: 3_000 });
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
