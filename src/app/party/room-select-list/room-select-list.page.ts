/*
 * Lists the guest's private chats and sends a party room's number either to the chat of a country
 * or to the chats that are ticked. The loaded chats pass through `rows`, which drops blocked
 * people and sorts; the search narrows `rows` into `shown`, while ticks are matched against `rows`
 * itself. Both ways of sharing ask first, cover the page while sending, and report through `tell`.
 * Only sharing to private chats closes the sheet afterwards.
 */
import { Component, afterNextRender, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, earth, ellipseOutline } from 'ionicons/icons';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { saidOk } from '../../shared/chat/said-ok';
import { Blocks } from '../../shared/people/blocks';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';

/** A private conversation, as a list names its two people. */
interface ChatRoom {
  chat_id: number | string;
  user1: string;
  user1_name?: string;
  user1_picture?: string;
  user2: string;
  user2_name?: string;
  user2_picture?: string;
  /**
   * Chats without a time are sorted as 0 and so come after the dated ones.
   */
  time?: number;
}

/**
 * The number of chosen chats from which `isFull` is true.
 */
const most = 5;
const fault = { title: 'swal.Something Went Wrong', text: 'swal.Please try again later' };

/** Tells others of a party: everybody in the country's chat, or up to five friends. */
@Component({
  selector: 'app-room-select-list',
  imports: [IonContent, IonFooter, IonHeader, IonIcon, Picture, Placeholder, SearchField, TranslatePipe],
  templateUrl: './room-select-list.page.html',
  styleUrl: './room-select-list.page.css',
})
export class ChinaRoomSelectListPage {
  private readonly backend = inject(Backend);
  private readonly blocks = inject(Blocks);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  readonly close = injectClose('china-roomlist');

  readonly room = input<number>();
  readonly country = input<string>();

  /**
   * The loader gets its user id from the `guest.uid` signal, passed as the second argument.
   */
  protected readonly chats = loading(
    (userid) => this.backend.read<ChatRoom[]>('/api/selectuserchatlist', { userid }, { verdict: 'ignored' }),
    this.guest.uid,
  );
  /**
   * Either person may be the guest, so both ids are compared with the blocked ones and the order
   * of the pair doesn't matter. The newest chat comes first.
   */
  private readonly rows = computed(() => {
    const blocked = this.blocks.all().map(({ blockuid }) => blockuid);
    return soundRecords<ChatRoom>(this.chats.value(), 'chat_id')
      .filter(({ user1, user2 }) => !blocked.some((uid) => sameId(uid, user1) || sameId(uid, user2)))
      .toSorted((a, b) => Number(b.time ?? 0) - Number(a.time ?? 0));
  });
  protected readonly keyword = signal('');
  /**
   * Ignores case, and an empty keyword matches every row. Names that are missing count as empty
   * text.
   */
  protected readonly shown = computed(() => {
    const keyword = this.keyword().toLowerCase();
    return this.rows().filter(({ user1_name = '', user2_name = '' }) =>
      (user1_name + user2_name).toLowerCase().includes(keyword),
    );
  });

  /**
   * Holds ids and not rows, so a tick survives when the list is loaded anew with other objects.
   */
  private readonly ticked = signal<readonly ChatRoom['chat_id'][]>([]);
  /** Also those that the search hides now. */
  protected readonly chosen = computed(() => this.rows().filter((row) => this.isChosen(row)));
  /**
   * Counts `chosen` and not `ticked`, so a tick whose chat has left the rows, for example after a
   * block, takes up no place.
   */
  protected readonly isFull = computed(() => this.chosen().length >= most);
  protected readonly names = computed(() =>
    this.chosen()
      .map((row) => this.friendIn(row).name)
      .join(',\u00a0'),
  );

  protected readonly shareWithAll = oneAtATime(async () => {
    if (!(await this.agrees('swal.Do you want to share to global chat'))) return;
    // Without a country the message goes to the chat of "china".
    const message = { ...this.message(), sendby: this.guest.uid(), country: this.country() || 'china' };
    const uncover = this.dialogs.load('swal.Loading...');
    const sent = await saidOk(this.backend.send('/api/insergcmessage', message, { verdict: 'ignored' }));
    // The cover is lifted before the result is told, so the message doesn't appear beneath it.
    await uncover();
    this.tell(sent);
  });

  protected readonly share = oneAtATime(async () => {
    if (!(await this.agrees('swal.Do you want to share to private chat'))) return;
    // One message for each chosen chat: ticks on chats 12 and 31 give two records that differ in
    // `chatid`, sent in a single request.
    const messages = this.chosen().map(({ chat_id: chatid }) => ({ ...this.message(), chatid }));
    const uncover = this.dialogs.load('swal.Loading...');
    const sent = await this.backend.send('/api/insertbulkcontent', messages);
    await uncover();
    this.tell(sent);
    // After a failure the sheet stays open with its ticks, so the guest can try again.
    if (sent.is === 'accepted') await this.close();
  });

  constructor() {
    addIcons({ checkmarkCircle, earth, ellipseOutline });
    // An address may name no room.
    afterNextRender(() => {
      // Inputs aren't set yet while the constructor runs, hence the wait for a render. A missing
      // room becomes NaN and is falsy, as 0 is, so both close the sheet.
      if (!Number(this.room())) void this.close();
    });
  }

  /**
   * The guest may stand on either side of the record; the name and picture returned are those of
   * the other person.
   */
  protected friendIn(row: ChatRoom): { name?: string; picture?: string } {
    return sameId(row.user1, this.guest.uid())
      ? { name: row.user2_name, picture: row.user2_picture }
      : { name: row.user1_name, picture: row.user1_picture };
  }

  protected isChosen({ chat_id }: ChatRoom): boolean {
    return this.ticked().includes(chat_id);
  }

  /**
   * Builds a new array each time, because a signal compares by identity and wouldn't notice a
   * change made in place.
   */
  protected selectUser({ chat_id }: ChatRoom): void {
    this.ticked.update((ids) =>
      ids.includes(chat_id) ? ids.filter((id) => id !== chat_id) : [...ids, chat_id],
    );
  }

  /**
   * `msg` carries the number of the room instead of words, and `type` tells such a message apart.
   */
  private message(): object {
    return { date: Date.now(), msg: this.room(), type: 'partyroom' };
  }

  private agrees(text: string): Promise<boolean> {
    const question = { icon: 'warning', title: 'swal.Are You Sure', text } as const;
    return this.dialogs.confirm({ ...question, yes: 'swal.Share', no: 'swal.cancel' });
  }

  private tell(outcome: Outcome<object>): void {
    if (outcome.is === 'accepted') this.dialogs.done('swal.Successfully shared to chat');
    else if (outcome.is === 'lost') void this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
    else void this.dialogs.message({ icon: 'error', ...fault, lasts: 2000 });
  }
}
