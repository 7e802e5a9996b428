/*
 * Keeps the whole conversation list in one signal and derives from it what is shown: sorted,
 * turned into list entries, filtered by the keyword and cut to the rows drawn so far. A load
 * replaces the list, while a message from the socket patches the row it belongs to, or starts
 * another load when it tells too little. Pinning and deleting leave the list as it is and offer a
 * toast that loads it anew.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { refreshCircle } from 'ionicons/icons';
import { firstValueFrom, merge, switchMap } from 'rxjs';
import { loggable } from '../../core/http/api-reply';
import { LoadingState } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { SocketService } from '../../core/realtime/socket.service';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { ChatChanges } from '../../shared/chat/chat-news';
import { ChatList } from './chat-list';
import { ChatRoom, ListedChat, inOrder, listed } from './listed-chat';

/** So many rows are drawn at a time. */
const pageSize = 20;

interface NewMessage {
  chat_id: number | string;
  sendby: string;
  date: number;
  chat?: string;
}

/** The international backend gives the whole list at once. */
@Injectable()
export class InternationalChats extends ChatList {
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly socket = inject(SocketService);

  /**
   * Undefined until a load has succeeded. An empty list is therefore "there", not "loading".
   */
  private readonly all = signal<ChatRoom[] | undefined>(undefined);
  private readonly hasFailed = signal(false);
  private readonly drawn = signal(pageSize);
  /**
   * An empty keyword is part of every name, so without a search all rows pass. A row whose name
   * came out as '' is found only then.
   */
  private readonly found = computed(() => {
    const keyword = this.keyword().trim().toLowerCase();
    const rows = inOrder(
      this.all() ?? [],
      ({ time }) => time,
      ({ pin }) => pin,
    );
    return rows
      .map((row) => listed(row, this.guest.uid()))
      .filter(({ name }) => name.toLowerCase().includes(keyword));
  });
  readonly rows = computed(() => this.found().slice(0, this.drawn()));
  /**
   * Measured against the rows that match the keyword. With 45 of them the count goes 20, 40, 60,
   * and the list is complete at 60.
   */
  readonly isComplete = computed(() => this.drawn() >= this.found().length);
  /**
   * The list is asked for first, so a reload that fails leaves the old rows in view; "failed" is
   * only told where nothing was ever loaded.
   */
  readonly state = computed<LoadingState>(() =>
    this.all() ? 'there' : this.hasFailed() ? 'failed' : 'loading',
  );

  constructor() {
    super();
    addIcons({ refreshCircle });
    // When another uid becomes known, switchMap drops the room of the former one.
    merge(
      this.guest.known$.pipe(switchMap(({ uid }) => this.socket.inRoom(`allmessage${uid}`))),
      this.socket.socketAllChat<NewMessage>(),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.take(message));
    void this.again();
  }

  async more(): Promise<void> {
    this.drawn.update((count) => count + pageSize);
  }

  /** What is listed stays until the new list is there. */
  async again(): Promise<void> {
    // Loads can overlap, and only the latest may write. If load 1 is still waiting when load 2
    // starts, its answer finds the count at 2 and is dropped.
    const round = ++this.round;
    // Kept to be compared by identity: change() builds a new array, so a list patched during the
    // request is no longer this one, and the answer is asked for again.
    const known = this.all();
    this.hasFailed.set(false);
    try {
      const country = this.edition.country();
      const rows = await firstValueFrom(
        this.backend.read<ChatRoom[]>('/api/selectuserchatlist', { country }, { verdict: 'ignored' }),
      );
      if (round !== this.round) return;
      // What has come since is newer than the answer.
      if (this.all() !== known) return await this.again();
      this.all.set(soundRecords<ChatRoom>(rows, 'chat_id'));
    } catch (error) {
      console.warn('The conversations did not load.', loggable(error));
      // The failure of an overtaken load says nothing about the one that is still under way.
      if (round === this.round) this.hasFailed.set(true);
    }
  }

  protected refresh(): Promise<void> {
    return this.again();
  }

  open({ chatId }: ListedChat): void {
    void this.places.open('chat-detail2', { id: chatId });
    void this.backend.send('/api/updateread', { chatid: chatId });
  }

  async pin({ chatId, isPinned }: ListedChat): Promise<void> {
    const row = this.rowOf(chatId);
    // The request carries all three switches, so block and mute go along as the row has them and
    // only the pin is turned.
    const wish = { pin: !isPinned, block: isOn(row?.block), mute: isOn(row?.mute), chatid: chatId };
    if (await this.isDone('/api/updatechatpin', wish)) this.offerRefresh();
  }

  protected async delete({ chatId }: ListedChat): Promise<void> {
    if (await this.isDone('/api/deleteChat', { chat_id: chatId })) this.offerRefresh();
  }

  private offerRefresh(): void {
    this.dialogs.toast({
      message: 'swal.refresh to update list',
      icon: 'refresh-circle',
      lasts: 3000,
      button: 'swal.Refresh',
      act: () => void this.again(),
    });
  }

  /**
   * Own messages are skipped. Another's message with words patches its row: with 3 unread it
   * becomes 4, or stays 3 while that chat is on screen. The type is set to 'text' because the
   * message brings none and the row may still have that of a picture.
   */
  private take({ chat_id, sendby, date, chat }: NewMessage): void {
    if (sameId(sendby, this.guest.uid())) return;
    const row = this.rowOf(chat_id);
    // The room has told it already.
    if (row?.time === date) return;
    // Only the backend knows who is new, and the kind of what has no words.
    if (!row || !chat) void this.again();
    else {
      const unread = (row.unread ?? 0) + (this.isOnScreen(chat_id) ? 0 : 1);
      this.change(chat_id, { date, chat, sendby, unread, type: 'text' });
    }
  }

  protected rowOf(chatId: number | string): ChatRoom | undefined {
    return this.all()?.find(({ chat_id }) => sameId(chat_id, chatId));
  }

  /**
   * The date is stored as the row's time, which the order depends on. Changes without a date keep
   * the time and so the place in the list. Before the first load there is nothing to change, and
   * the list stays undefined.
   */
  protected change(chatId: number | string, { date, ...changes }: ChatChanges): void {
    this.all.update((rows) =>
      rows?.map((row) =>
        sameId(row.chat_id, chatId) ? { ...row, ...changes, time: date ?? row.time } : row,
      ),
    );
  }
}
