import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { routeUrl } from '../../core/navigation/route-url';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChatRoomRow } from '../../core/records/chat';
import { Guest } from '../../core/user/guest';
import { openedRoom } from './opened-room';

interface Room extends ApiReply<ChatRoomRow> {
  chat_id?: number | string;
}

export interface ChatDoor {
  /** The room takes the place of this page, so that there is no way back to it. */
  instead?: boolean;
  /** What the room does at once, as "invitation". */
  action?: string;
  /** Stands ready in the composer. */
  text?: string;
  /** The room opens its gifts. */
  gift?: boolean;
  /** The reading of the room names the guest. */
  named?: boolean;
}

interface FoundRoom {
  id: number | string;
  open(door?: ChatDoor): Promise<boolean>;
}

/** Opens the chat with another guest, and makes one where there is none. */
@Injectable({ providedIn: 'root' })
export class ChestChat {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly nav = inject(NavController);

  /** Whether the guest is there; if not, they have been told why. */
  async open(uid: string, door?: ChatDoor): Promise<boolean> {
    const room = await this.find(uid);
    return !!room && room.open(door);
  }

  /** The room of the two, which may be opened later. Without one, the guest has been told why. */
  async find(uid: string): Promise<FoundRoom | undefined> {
    const isChina = this.edition.is('china');
    const uncover = this.dialogs.load('swal.Connecting to the room');
    const room = await (
      isChina
        ? this.backend.send<Room>('/user/createChatroom', { userid: uid, country: 'china' })
        : this.backend.send<Room>('/api/createChatRoom', { receiver: uid })
    ).finally(uncover);
    const id = room.is === 'accepted' && room.reply.chat_id;
    if (!id) {
      await this.dialogs.message({ icon: 'error', title: reasonOf(room) });
      return undefined;
    }
    if (isChina) openedRoom.write(room.reply.data);
    const open = ({ instead = false, named = false, ...query }: ChatDoor = {}) => {
      const read = { chatid: id, userid: named ? this.guest.uid() : undefined };
      if (!isChina) void this.backend.send('/api/updateread', read);
      const page = isChina
        ? routeUrl(`china-chat-detail2/${encodeURIComponent(id)}`, query)
        : routeUrl('chat-detail2', { id, ...query });
      return this.nav.navigateForward(page, { replaceUrl: instead });
    };
    return { id, open };
  }
}
