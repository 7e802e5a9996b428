import { Observable, map, of } from 'rxjs';
import { ApiReply } from '../core/http/api-reply';
import { Backend } from '../core/http/backend';
import { ChatRoomRow } from '../core/records/chat';
import { soundRecords } from '../core/records/sound-records';
import { ChinaDataService } from '../core/session/china-data.service';
import { Here } from '../core/session/here';
import { sameId } from '../core/session/session-store';

interface ListReply extends ApiReply {
  privateChatrooms?: ChatRoomRow[];
}

/** A conversation of the China edition whose row nobody has handed over: the list has it, or its first page. */
export function findRoom(
  backend: Backend,
  data: ChinaDataService,
  here: Here,
  id: string,
): Observable<ChatRoomRow | undefined> {
  const own = (rows: ChatRoomRow[]) => rows.find(({ chat_id }) => sameId(chat_id, id));
  const listed = own(data.chatroomInfo.value);
  if (listed) return of(listed);
  const place = { keyword: '', ...here.place() };
  return backend
    .refreshReply<ListReply>('/user/getAllPrivateChatRooms?page=0', place)
    .pipe(map(({ privateChatrooms }) => own(soundRecords<ChatRoomRow>(privateChatrooms))));
}
