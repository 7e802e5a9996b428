/*
 * Asks the backend for the room shared with another guest and makes its page the new root. The
 * editions differ in address, body and page, and in what follows a good reply: one stores the
 * room's data, the other marks the chat as read. A failed request does not throw but comes back as
 * undefined, which ends in the error message.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, catchError, firstValueFrom } from 'rxjs';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { ApiReply, accepted } from '../../../core/http/api-reply';
import { routeUrl } from '../../../core/navigation/route-url';

interface Room extends ApiReply {
  chat_id?: number | string;
}

/** Opens the chat with another guest, and makes one where there is none. */
@Injectable({ providedIn: 'root' })
export class ChestChat {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly http = inject(HttpClient);
  private readonly nav = inject(NavController);

  async open(uid: string): Promise<void> {
    const isChina = this.edition.is('china');
    const uncover = this.dialogs.load('swal.Connecting to the room');
    // The cover is lifted on success and failure alike, and before the reply is judged, so it does
    // not lie over the error message.
    const room = await (
      isChina
        ? this.post('/user/createChatroom', { userid: uid, country: 'china' })
        : this.post('/api/createChatRoom', { receiver: uid })
    ).finally(uncover);
    // An accepted reply can still lack an id, and without one there is no page to go to.
    if (!accepted(room) || !room?.chat_id) {
      await this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
      return;
    }
    const id = room.chat_id;
    // Written before the navigation, so that it is there when the next page starts.
    if (isChina) localStorage.setItem('KARVIO_USER_DATA', JSON.stringify(room.data));
    else void this.post('/api/updateread', { chatid: id });
    // The id becomes part of a path here, so it is encoded: "a/b" turns into "a%2Fb" and stays one
    // segment.
    const page = isChina ? `china-chat-detail2/${encodeURIComponent(id)}` : routeUrl('chat-detail2', { id });
    await this.nav.navigateRoot(page, { animated: true, animationDirection: 'forward' });
  }

  private post(path: string, body: object): Promise<Room | undefined> {
    const reply = this.http.post<Room>(this.edition.api + path, body);
    // After an error the stream completes without a value; firstValueFrom would reject on that if
    // it had no default.
    return firstValueFrom(reply.pipe(catchError(() => EMPTY)), { defaultValue: undefined });
  }
}
