import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { change } from '../../core/held';
import { heldOfGuest } from '../../core/session/held-of-guest';

/** What a room or its settings know of a conversation, in the words of the list of chats. */
export interface ChatChanges {
  pin?: boolean;
  mute?: boolean;
  block?: boolean;
  unread?: number;
  /** Of the last message, as the three fields that follow. */
  date?: number;
  type?: string;
  chat?: string;
  sendby?: string;
}

interface Told {
  chatId: number | string;
  changes: ChatChanges;
}

/** Rooms and settings tell here at once what has changed in a conversation, and whoever shows it follows. */
@Injectable({ providedIn: 'root' })
export class ChatNews {
  private readonly known = heldOfGuest<Readonly<Record<string, ChatChanges>>>({});
  private readonly news = new Subject<Told>();
  readonly told$ = this.news.asObservable();

  /** All that has been told of a conversation so far. */
  of(chatId: number | string): ChatChanges {
    return this.known.signal()[chatId] ?? {};
  }

  tell(chatId: number | string, changes: ChatChanges): void {
    change(this.known, (known) => ({ ...known, [chatId]: { ...known[chatId], ...changes } }));
    this.news.next({ chatId, changes });
  }
}
