/*
 * Finds a conversation of the China edition by its id, first among the rows that `chatroomInfo`
 * already holds and only then at the backend. There `from` asks for one page and calls itself for
 * the next until the row turns up or the list ends, which gives undefined.
 */
import { Observable, of, switchMap } from 'rxjs';
import { ApiReply } from '../core/http/api-reply';
import { Backend } from '../core/http/backend';
import { ChatRoomRow } from '../core/records/chat';
import { rowsThatCame } from '../core/records/sound-answer';
import { soundRecords } from '../core/records/sound-records';
import { ChinaDataService } from '../core/session/china-data.service';
import { Here } from '../core/session/here';
import { sameId } from '../core/session/session-store';
import { pageSize } from '../shared/chat/china-pages';

interface ListReply extends ApiReply {
  privateChatrooms?: ChatRoomRow[];
}

/** A conversation of the China edition whose row nobody has handed over: looked for in the list, page by page. */
export function findRoom(
  backend: Backend,
  data: ChinaDataService,
  here: Here,
  id: string,
): Observable<ChatRoomRow | undefined> {
  const own = (rows: ChatRoomRow[]) => rows.find(({ chat_id }) => sameId(chat_id, id));
  const listed = own(data.chatroomInfo.value);
  if (listed) return of(listed);
  const from = (page: number): Observable<ChatRoomRow | undefined> =>
    backend
      .refreshReply<ListReply>(`/user/getAllPrivateChatRooms?page=${page}`, { keyword: '', ...here.place() })
      .pipe(
        switchMap(({ privateChatrooms: rows = [] }) => {
          const found = own(soundRecords<ChatRoomRow>(rows));
          // A page with fewer rows than `pageSize` is the last. Were the size 20, then 19 rows
          // would end the search and 20 would lead to the next page, even if that one turns out
          // empty.
          return found || rowsThatCame(rows) < pageSize ? of(found) : from(page + 1);
        }),
      );
  return from(0);
}
