import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Outcome } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { newsOf } from '../../core/realtime/news-of';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChatRoomRow } from '../../core/records/chat';
import { sameId } from '../../core/session/session-store';
import { chinaPage } from '../../shared/chat/china-pages';
import { findRoom } from '../../shared/chat/find-room';
import { openedRoom } from '../../shared/chat/opened-room';
import { sayIfSensitive } from '../../shared/chat/sensitive-words';
import { Timeline } from '../../shared/chat/timeline';
import { ChatMessage, Partner } from '../chat-message';
import { Conversation } from './conversation';

/** A conversation of the China edition. It knows the other one from the row that was tapped to open it. */
@Injectable()
export class ChinaConversation extends Conversation {
  private readonly data = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly socket = inject(ChinaSocketService);

  readonly timeline = new Timeline<ChatMessage>({
    id: 'chatcontent_id',
    load: (_, page) => {
      const room = { id: this.id, location: this.here.location };
      // Whoever comes by a link may mean a conversation that is gone.
      const verdict = this.row() || page ? 'ignored' : 'needed';
      return chinaPage(this.backend, '/user/getMessages', room, page, verdict);
    },
  });

  private readonly row = signal(this.storedRow());
  readonly partner = computed<Partner | undefined>(() => {
    const row = this.row();
    return (
      row && {
        uid: row.frienduid,
        name: row.friend_name,
        picture: row.friend_picture,
        titles: [],
        description: row.friend_description,
        hobbies: row.friend_hobby ?? [],
      }
    );
  });
  readonly isBlocked = computed(() => isOn(this.row()?.block));

  constructor() {
    super();
    newsOf<ChatMessage>(this.socket, 'newprivatemessage')
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.take(message));
    // A tapped notice opens the room without leaving a row.
    if (!this.row())
      findRoom(this.backend, this.data, this.here, this.id)
        .pipe(takeUntilDestroyed())
        .subscribe((row) => this.row.set(row));
    void this.timeline.open();
  }

  /** The settings may have changed the stored row. */
  enter(): void {
    this.row.update((row) => this.storedRow() ?? row);
  }

  openSettings(): void {
    this.enter();
    const row = this.row();
    if (!row) return;
    openedRoom.write(row);
    const { frienduid, pin, mute, block } = row;
    void this.places.open('chatinfo', { frienduid, chatid: this.id, pin, mute, block });
  }

  protected complete(message: ChatMessage): ChatMessage {
    return { ...message, country: 'china' } as ChatMessage;
  }

  protected async store(message: ChatMessage): Promise<Outcome<object>> {
    const outcome = await this.backend.send<{ sensitive?: number }>('/user/newMessage', message);
    sayIfSensitive(outcome, this.dialogs);
    return outcome;
  }

  private take(message: ChatMessage): void {
    if (!sameId(message.chatid, this.id) || !this.timeline.receive(message)) return;
    void this.backend.send('/user/readMessage', { chat_id: this.id });
  }

  private storedRow(): ChatRoomRow | undefined {
    const row = openedRoom.read();
    return row && sameId(row.chat_id, this.id) ? row : undefined;
  }
}
