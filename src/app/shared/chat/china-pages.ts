import { Observable, catchError, map, of, throwError } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { rowsThatCame } from '../../core/records/sound-answer';
import { Page } from './timeline';

/** So many messages or conversations come at once. */
export const pageSize = 20;

/**
 * A page of the China backend, newest messages first. A refused page is passed over, and one that does not come ends
 * the past; without the very first there is no conversation, so that one fails.
 */
export function chinaPage<M>(
  backend: Backend,
  path: string,
  body: object,
  page: number,
): Observable<Page<M>> {
  const nothing = (isLast: boolean): Page<M> => ({ messages: [], isLast });
  return backend.readReply<ApiReply<M[]>>(`${path}?page=${page}`, body, { verdict: 'ignored' }).pipe(
    map((reply) => {
      if (!accepted(reply)) return nothing(false);
      const { data = [] } = reply;
      return { messages: data, isLast: rowsThatCame(data) < pageSize };
    }),
    catchError((error) => (page ? of(nothing(true)) : throwError(() => error))),
  );
}
