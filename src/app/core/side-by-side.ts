import { EMPTY, Observable, catchError, merge } from 'rxjs';
import { loggable } from './http/api-reply';

/** Several things at the same time, for as long as each lasts: one that fails ends alone. */
export function sideBySide(...parts: Observable<unknown>[]): Observable<unknown> {
  return merge(...parts.map((part) => part.pipe(catchError(reportEnd))));
}

function reportEnd(error: unknown): Observable<never> {
  console.warn('One of several things has ended.', loggable(error));
  return EMPTY;
}
