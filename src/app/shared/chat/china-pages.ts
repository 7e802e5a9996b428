import { Observable, map } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { rowsThatCame } from '../../core/records/sound-answer';
import { Page } from './timeline';

/** So many messages or conversations come at once. */
export const pageSize = 20;

/**
 * A page of the China backend, newest messages first. Where nothing has been said yet, the first one may be refused. Any
 * other that does not come fails, and `Timeline` asks for it again.
 */
export function chinaPage<M>(
  backend: Backend,
  path: string,
  body: object,
  page: number,
): Observable<Page<M>> {
  const verdict = page ? 'needed' : 'ignored';
  return backend.readReply<ApiReply<M[]>>(`${path}?page=${page}`, body, { verdict }).pipe(
    map((reply) => {
      if (!accepted(reply)) return { messages: [], isLast: false };
      const { data = [] } = reply;
      return { messages: data, isLast: rowsThatCame(data) < pageSize };
    }),
  );
}
