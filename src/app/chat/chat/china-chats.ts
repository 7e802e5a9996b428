/*
 * Keeps the China list of conversations in step with the backend, the socket and the guest's own
 * actions. The store's array is the single source: each change goes through update, and the sorted
 * rows are computed from it. Pages are appended by more, while refresh lays a new first page over
 * what is shown. Both remember the round at the start and drop their answer if again has begun a
 * new one meanwhile. A new message changes its row, or makes one if the conversation is not listed
 * yet.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { debounceTime, firstValueFrom, merge, skip, switchMap, tap } from 'rxjs';
import { ApiReply, accepted, loggable } from '../../core/http/api-reply';
import { LoadingState } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChatRoomRow } from '../../core/records/chat';
import { soundRecords } from '../../core/records/sound-records';
import { newsOf } from '../../core/realtime/news-of';
import { onEach } from '../../core/realtime/on-each';
import { rowsThatCame } from '../../core/records/sound-answer';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { ChatChanges } from '../../shared/chat/chat-news';
import { pageSize } from '../../shared/chat/china-pages';
import { openedRoom } from '../../shared/chat/opened-room';
import { ChatMessage, lastLineOf } from '../chat-message';
import { ChatList } from './chat-list';
import { ListedChat, inOrder, listedInChina } from './listed-chat';

/** The guest has finished typing a name. */
const typingPauseMs = 500;

interface ListReply extends ApiReply {
  privateChatrooms?: ChatRoomRow[];
}

interface NewMessage extends ChatMessage {
  /** The sender, as a row of the list shows them. */
  user?: Partial<ChatRoomRow>;
}

/** The China backend pages and searches. The list lies in the store, where other pages change it too. */
@Injectable()
export class ChinaChats extends ChatList {
  private readonly data = inject(ChinaDataService);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly socket = inject(ChinaSocketService);

  private readonly all = this.data.chatroomInfo.signal;
  readonly rows = computed(() =>
    inOrder(
      this.all(),
      ({ date }) => date,
      ({ pin }) => pin,
    ).map((row) => listedInChina(row, this.guest.uid())),
  );
  readonly state = signal<LoadingState>('loading');
  /**
   * Begins as true so that the end of the still empty list does not ask for a page alongside the
   * first request.
   */
  readonly isComplete = signal(true);
  /**
   * The page to be asked for next, counted from 0.
   */
  private page = 0;

  constructor() {
    super();
    // switchMap leaves the room of an earlier guest when another becomes known. toObservable first
    // gives the keyword as it stands; skip(1) drops that, since the constructor loads the list
    // itself.
    merge(
      this.guest.known$.pipe(switchMap(({ uid }) => this.socket.inRoom(`privatechat${uid}`))),
      newsOf<NewMessage>(this.socket, 'newprivatemessage').pipe(onEach((message) => this.take(message))),
      toObservable(this.keyword).pipe(
        skip(1),
        debounceTime(typingPauseMs),
        tap(() => void this.again()),
      ),
    )
      .pipe(takeUntilDestroyed())
      .subscribe();
    // What an earlier tab has left there may be another guest's.
    this.data.updatechatroomInfo([]);
    void this.again();
  }

  /** Begins the list anew; what is shown stays until its first page is there. */
  again(): Promise<void> {
    // Makes every answer still under way too late, so results for an old keyword cannot mix with
    // the new ones.
    this.round++;
    this.page = 0;
    // No later page is asked for before the first one is there.
    this.isComplete.set(true);
    // Only a failed list goes back to loading. One that is there keeps its state, so its rows stay
    // even if the new first page fails.
    if (this.state() === 'failed') this.state.set('loading');
    return this.more();
  }

  /** The further pages that are shown stay. */
  protected async refresh(): Promise<void> {
    if (this.state() === 'failed') return this.again();
    const { round } = this;
    // update hands over a new array each time, so comparing the reference after the wait is enough
    // to notice any change in between.
    const known = this.all();
    const reply = await this.ask(0);
    if (round !== this.round || !reply || !accepted(reply)) return;
    // What has come or been done since is newer than the answer.
    if (this.all() !== known) return this.refresh();
    const { privateChatrooms: rows = [] } = reply;
    // A first page that is not full is the entire list, so rows missing from it are gone and are
    // dropped. A full one says nothing about later rows: 101 to 82 is laid over 100 to 76, and
    // update removes the older doubles.
    const isWhole = rowsThatCame(rows) < pageSize;
    this.update(isWhole ? rows : [...rows, ...this.all()]);
    if (isWhole) this.isComplete.set(true);
  }

  async more(): Promise<void> {
    const { round } = this;
    // Counted up before the wait, so a second call in the meantime asks for the following page and
    // not for the same one.
    const page = this.page++;
    const reply = await this.ask(page);
    // Has to come before the failure is handled, or a late failure would set back the page of the
    // new round.
    if (round !== this.round) return;
    if (!reply || !accepted(reply)) {
      // The end of the list asks for it again.
      this.page = page;
      // False although nothing came, because a complete list would not ask again. Only a first
      // load turns to failed; a later failure leaves the rows in view.
      this.isComplete.set(false);
      if (this.state() === 'loading') this.state.set('failed');
      return;
    }
    const { privateChatrooms: rows = [] } = reply;
    // Page 0 replaces the list, which is how a new search gets rid of the old rows. Further pages
    // go to the end.
    this.update(page ? [...this.all(), ...rows] : rows);
    this.state.set('there');
    // Counted from the reply and not from the growth of the list, since rows that are already
    // known add nothing to it.
    this.isComplete.set(rowsThatCame(rows) < pageSize);
  }

  /**
   * A request that fails is logged and gives undefined, so the callers need no catch of their own
   * and test for a missing reply.
   */
  private ask(page: number): Promise<ListReply | void> {
    const place = { keyword: this.keyword().trim(), country: 'china', location: this.here.location };
    const path = `/user/getAllPrivateChatRooms?page=${page}`;
    return firstValueFrom(this.backend.readReply<ListReply>(path, place, { verdict: 'ignored' })).catch(
      (error) => console.warn('The conversations did not load.', loggable(error)),
    );
  }

  open({ chatId, unread }: ListedChat): void {
    // Written before the navigation starts, so the row is already there when the room opens.
    openedRoom.write(this.rowOf(chatId));
    void this.places.open(`chat-detail2/${encodeURIComponent(chatId)}`);
    if (unread > 0) void this.backend.send('/user/readMessage', { chat_id: chatId });
  }

  async pin({ chatId, isPinned }: ListedChat): Promise<void> {
    // The status is the wanted state, the opposite of the present one. The row changes only after
    // the backend has agreed, so nothing has to be undone.
    const wish = { status: !isPinned, id: chatId, type: 'pin' };
    if (await this.isDone('/user/updateChatroomSettings', wish)) this.change(chatId, { pin: !isPinned });
  }

  protected async delete({ chatId }: ListedChat): Promise<void> {
    if (!(await this.isDone('/user/deleteChat', { id: chatId }))) return;
    this.update(this.all().filter(({ chat_id }) => !sameId(chat_id, chatId)));
  }

  /**
   * A message for the room on screen leaves the count as it is; elsewhere 2 unread become 3. The
   * date is this device's time of arrival, not the one in the message.
   */
  private take(message: NewMessage): void {
    const { chatid = '', user } = message;
    const row = this.rowOf(chatid);
    const news = this.isOnScreen(chatid) ? 0 : 1;
    const last = { ...lastLineOf(message), date: Date.now() };
    if (row) return this.change(chatid, { ...last, unread: (row.unread ?? 0) + news });
    // Later spreads win: the sender's fields replace those of the message, and the last line
    // replaces both. chat_id and unread come last, so nothing can override them.
    const made = {
      ...message,
      ...user,
      ...last,
      chat_id: Number(chatid),
      unread: news,
    } as unknown as ChatRoomRow;
    this.update([made, ...this.all()]);
  }

  /**
   * Undefined for a conversation that is not listed; ChatList then loads anew if the news has a
   * date, and take makes a row.
   */
  protected rowOf(chatId: number | string): ChatRoomRow | undefined {
    return this.all().find(({ chat_id }) => sameId(chat_id, chatId));
  }

  /**
   * Makes a new array and a new row instead of writing into the old ones. An id that is not listed
   * leaves all rows as they are.
   */
  protected change(chatId: number | string, changes: ChatChanges): void {
    this.update(this.all().map((row) => (sameId(row.chat_id, chatId) ? { ...row, ...changes } : row)));
  }

  /** A conversation that a later page brings again keeps what is known of it. */
  private update(rows: ChatRoomRow[]): void {
    const sound = soundRecords<ChatRoomRow>(rows, 'chat_id');
    // Of rows with the same id the first one wins. A Map keeps the last value set, hence the
    // reversed copy: for 100 new, 99, 100 old it ends with 100 new, and the filter drops the other
    // by identity. Callers therefore put the newer rows in front, except for further pages, which
    // go behind what is known.
    const first = new Map(sound.toReversed().map((row) => [String(row.chat_id), row]));
    this.data.updatechatroomInfo(sound.filter((row) => first.get(String(row.chat_id)) === row));
  }
}
