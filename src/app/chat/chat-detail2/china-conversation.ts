/*
 * Supplies the China edition's side of a conversation: loading pages of messages, storing new
 * ones, taking in those that arrive by socket, and knowing the partner. The partner and the block
 * state derive from one row signal, filled from the stored row or, failing that, by searching the
 * room list. The row is read again on entering and before the settings open, because other pages
 * may have changed it. Incoming messages pass through the timeline first and are then marked as
 * read.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, map, of, switchMap, tap } from 'rxjs';
import { Refused } from '../../core/http/api-reply';
import { Outcome } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { newsOf } from '../../core/realtime/news-of';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChatRoomRow } from '../../core/records/chat';
import { sameId } from '../../core/session/session-store';
import { chinaPage } from '../../shared/chat/china-pages';
import { findRoom } from '../find-room';
import { openedRoom } from '../../shared/chat/opened-room';
import { sayIfSensitive } from '../../shared/chat/sensitive-words';
import { Page, Timeline } from '../../shared/chat/timeline';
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

  /**
   * Messages are told apart by chatcontent_id. Pages are fetched by number, so the loader's first
   * argument is not used.
   */
  readonly timeline = new Timeline<ChatMessage>({
    id: 'chatcontent_id',
    load: (_, page) => this.page(page),
  });

  /**
   * The id comes from the base class, so it is already there when this field is set. The row stays
   * undefined if another room was stored.
   */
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
    // The socket brings messages of other rooms too, which take() sorts out. The subscription ends
    // with this object.
    newsOf<ChatMessage>(this.socket, 'newprivatemessage')
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.take(message));
    void this.timeline.open();
    // A tapped notice opens the room without leaving a row.
    if (!this.row()) this.findRow().pipe(takeUntilDestroyed()).subscribe();
  }

  /** The settings may have changed the stored row. */
  override enter(): Promise<void> {
    // Comes first, so that the base class enters with the current partner and block state.
    this.readRow();
    return super.enter();
  }

  openSettings(): void {
    // Pin, mute and block are handed to the settings below and should be the latest stored ones.
    this.readRow();
    const row = this.row();
    if (!row) return;
    // A row found through the list was never stored, so it is written here; storedRow can then
    // read it back on return.
    openedRoom.write(row);
    const { frienduid, pin, mute, block } = row;
    void this.places.open('chatinfo', { frienduid, chatid: this.id, pin, mute, block });
  }

  protected complete(message: ChatMessage): ChatMessage {
    return { ...message, country: 'china' } as ChatMessage;
  }

  protected async store(message: ChatMessage): Promise<Outcome<object>> {
    // The reply may flag sensitive words. The guest is told, and the outcome goes back to the
    // caller unchanged.
    const outcome = await this.backend.send<{ sensitive?: Switch }>('/user/newMessage', message);
    sayIfSensitive(outcome, this.dialogs);
    return outcome;
  }

  /** A room in which nothing was said has just been made, or there is none: the list tells. */
  private page(page: number): Observable<Page<ChatMessage>> {
    const about = { id: this.id, location: this.here.location };
    return chinaPage<ChatMessage>(this.backend, '/user/getMessages', about, page).pipe(
      switchMap((said) => {
        // Only an empty first page without a known row is in doubt. Page 1 and later, a page with
        // messages, or a known row go through as they are.
        if (page || said.messages.length || this.row()) return of(said);
        return this.findRow().pipe(
          map((row) => {
            // Without a row the room does not exist for this guest, so the load fails instead of
            // showing an empty conversation.
            if (!row) throw new Refused();
            return said;
          }),
        );
      }),
    );
  }

  /**
   * Keeps the row as a side effect, so partner and isBlocked follow as soon as the search answers.
   */
  private findRow(): Observable<ChatRoomRow | undefined> {
    return findRoom(this.backend, this.data, this.here, this.id).pipe(tap((row) => this.row.set(row)));
  }

  private take(message: ChatMessage): void {
    // The room is compared first, so a foreign message never reaches the timeline. One that the
    // timeline does not take is not marked as read either.
    if (!sameId(message.chatid, this.id) || !this.timeline.receive(message)) return;
    void this.backend
      .send('/user/readMessage', { chat_id: this.id })
      .then(() => this.news.tell(this.id, { unread: 0 }));
  }

  /**
   * Falls back to the known row, since the store may hold another room or nothing by now.
   */
  private readRow(): void {
    this.row.update((row) => this.storedRow() ?? row);
  }

  /**
   * The store hands out the room opened last, which need not be this one, so its id is compared
   * before use.
   */
  private storedRow(): ChatRoomRow | undefined {
    const row = openedRoom.read();
    return row && sameId(row.chat_id, this.id) ? row : undefined;
  }
}
