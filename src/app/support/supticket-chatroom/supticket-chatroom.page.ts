/*
 * Runs the talk about one ticket: loads it, sends the guest's messages and lets them end it. A new
 * id makes the effect open the timeline, which calls back into load; that one also fills the
 * details and the open or closed state as a by-product. Sending goes through the timeline as well,
 * and the reply can close the chat. Ending it leaves the page.
 */
import { Component, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, map, of } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { injectOnceHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { oneAtATime } from '../../core/one-at-a-time';
import { injectClose } from '../../core/overlays/sheets';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Bubble } from '../../shared/chat/bubble';
import { Composer } from '../../shared/chat/composer';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { ChatRecord, Timeline } from '../../shared/chat/timeline';
import { PageHeader } from '../../ui/page-header';
import { TicketChat, Tickets } from './ticket';

interface TicketMessage extends ChatRecord {
  /** Its place in the talk: the backend names none. */
  place?: number;
}

/** The talk with the staff about a song that the guest has asked for. */
@Component({
  selector: 'app-supticket-chatroom',
  imports: [Bubble, Composer, MessageList, MessageRow, PageHeader, TranslatePipe],
  templateUrl: './supticket-chatroom.page.html',
  styleUrl: './supticket-chatroom.page.css',
})
export class SupticketChatroomPage {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly onceHere = injectOnceHere();
  private readonly tickets = inject(Tickets);
  /** The messages have no times that would tell of a pause. */
  protected readonly never = Infinity;
  protected readonly close = injectClose(this.edition.path('supticket'));

  readonly id = input('');
  protected readonly requestDetails = signal<TicketChat>({});
  /**
   * False until the ticket has loaded, so the talk counts as closed at first.
   */
  protected readonly chat_on = signal(false);
  protected readonly message = signal('');
  protected readonly isSending = signal(false);

  /** What the staff write meanwhile shows the next time. */
  private shown = '';
  protected readonly timeline = new Timeline<TicketMessage>({
    id: 'place',
    // A ticket already loaded yields an empty last page, so its messages aren't added twice. The
    // defer delays the request until the timeline subscribes and turns a rejected promise into an
    // error of the stream.
    load: () =>
      this.shown === this.id()
        ? of({ messages: [], isLast: true })
        : defer(() => this.load()).pipe(map((messages) => ({ messages, isLast: true }))),
  });

  constructor() {
    // The id is the one signal tracked here. Without untracked, signals read while the timeline
    // opens would make the effect run again. An empty id opens nothing.
    effect(() => {
      if (this.id()) untracked(() => void this.timeline.open());
    });
  }

  protected isOwn({ sendby }: TicketMessage): boolean {
    return sameId(sendby, this.guest.uid());
  }

  /**
   * The draft is cleared after acceptance, and then only if the field still holds the sent text,
   * so words typed meanwhile survive. A lost message has no reply to look at, hence the check
   * before chat_close is read.
   */
  protected readonly sendMessage = oneAtATime(async (text: string) => {
    const uid = this.guest.uid() ?? '';
    this.isSending.set(true);
    const message = { date: Date.now(), sendby: uid, msg: text };
    const sent = await this.timeline.send(message, () => this.tickets.send(this.id(), uid, text));
    this.isSending.set(false);
    if (sent.is === 'accepted' && this.message() === text) this.message.set('');
    if (sent.is !== 'lost' && isOn(sent.reply.chat_close)) this.chat_on.set(false);
  });

  /**
   * The page closes once the backend confirms the end, and through onceHere, since the guest may
   * have left during the wait. A refusal keeps the page open and shows a toast.
   */
  protected readonly endChat = oneAtATime(async () => {
    const isEnded = await this.tickets.end(this.id());
    if (isEnded) this.onceHere(() => this.close());
    else this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  });

  private async load(): Promise<TicketMessage[]> {
    // Taken before the wait, so that shown names the ticket that was really fetched even if the
    // input changes meanwhile. It is set after the reply, so a failed load can be tried again.
    const id = this.id();
    const ticket = await this.tickets.open(id);
    this.shown = id;
    this.requestDetails.set(ticket);
    // Accepts numbers and numeric strings: '1' gives true, '0' gives false, and a missing value
    // becomes NaN and so false.
    this.chat_on.set(!!Number(ticket.chat_on));
    return (ticket.chats ?? []).map(({ message, uid }, place) => ({
      place,
      date: 0,
      sendby: uid,
      msg: message,
    }));
  }
}
