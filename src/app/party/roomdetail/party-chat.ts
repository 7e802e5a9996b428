/*
 * Runs the chat of one party: it loads what was said, adds what arrives over the socket and sends
 * what the guest writes. All three meet in `timeline`, from which the template draws the bubbles.
 * The chat also watches for signs that the member list is out of date, a message from a stranger
 * or a refused send, and then asks `rooms` to look again.
 */
import { Component, DestroyRef, OnInit, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, map, merge } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { newsOf } from '../../core/realtime/news-of';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Bubble } from '../../shared/chat/bubble';
import { Composer } from '../../shared/chat/composer';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { ChatRecord, Timeline } from '../../shared/chat/timeline';
import { PartyRoomMember } from '../room';
import { Rooms } from '../rooms';

interface PartyChatMessage extends ChatRecord {
  id?: number | string;
  /**
   * May be missing; such a message is taken as belonging to this party.
   */
  partyid?: number | string;
  user_name?: string;
  msg: string;
}

/** What is said at a party. */
@Component({
  selector: 'app-party-chat',
  imports: [Bubble, Composer, MessageList, MessageRow],
  template: `
    <app-message-list>
      <ng-template [messageOf]="timeline" let-entry>
        <app-bubble
          [own]="isOwn(entry.message)"
          [date]="entry.message.date"
          [delivery]="entry.delivery"
          [again]="entry.again"
          ><b>{{ entry.message.user_name }}: </b>{{ entry.message.msg }}</app-bubble
        >
      </ng-template>
    </app-message-list>
    <app-composer blanks hint="party.Say Something..." (sent)="send($event)" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 0;
      border-top: 1px solid var(--line);
    }
    app-bubble {
      margin-block: 4px;
      max-width: min(86%, 30rem);
    }
    b {
      color: var(--accent);
    }
  `,
})
export class PartyChat implements OnInit {
  private readonly backend = inject(Backend);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly rooms = inject(Rooms);
  private readonly socket = inject(ChinaSocketService);

  readonly room = input.required<string>();
  readonly members = input.required<PartyRoomMember[]>();
  protected readonly timeline = new Timeline<PartyChatMessage>({
    id: 'id',
    // Runs only when called, which matters because a required input can't be read while the fields
    // are being set up. An answer that isn't a list counts as an empty chat, and `isLast` says
    // that there is nothing further to fetch.
    load: () =>
      this.backend
        .read<PartyChatMessage[]>('/api/getPartyChat', { partyid: this.room() }, { verdict: 'ignored' })
        .pipe(map((said) => ({ messages: Array.isArray(said) ? said : [], isLast: true }))),
  });

  ngOnInit(): void {
    const room = this.room();
    // Merging ties the socket room, such as "party42", and the news to one subscription, so both
    // end with the component. The guest's own messages are filtered out because `send` already
    // puts them into the timeline.
    merge(
      this.socket.inRoom(`party${room}`),
      newsOf<PartyChatMessage>(this.socket, 'newpartymessage').pipe(
        // The page below may show another party.
        filter(({ partyid }) => partyid == null || sameId(partyid, room)),
        filter((message) => !this.isOwn(message)),
      ),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((message) => {
        this.timeline.receive(message);
        // Somebody new has come.
        if (!this.members().some(({ userid }) => sameId(userid, message.sendby))) this.rooms.lookAgain();
      });
    // Opened after the subscription, so that a message arriving while the history loads isn't
    // missed.
    void this.timeline.open();
  }

  protected isOwn({ sendby }: PartyChatMessage): boolean {
    return sameId(sendby, this.guest.uid());
  }

  /**
   * An empty text is answered with a notice and never reaches the timeline.
   */
  protected async send(msg: string): Promise<void> {
    if (!msg) return void this.dialogs.message({ text: 'swal.Nothing to send' });
    const { uid: sender = '', name: user_name } = this.guest.user();
    // This is the entry for the timeline, in the shape of a received message. The request has a
    // body of its own, which names the author `sender` and leaves out name and date.
    const message = { sendby: sender, user_name, msg, date: Date.now(), type: 'message' };
    const body = { sender, msg, partyid: this.room() };
    // The request is passed as a function, so the timeline decides when it starts.
    const outcome = await this.timeline.send(message, () =>
      this.backend.send('/api/insertPartyChat', body, { verdict: 'optional' }),
    );
    // The host may have taken the seat away.
    if (outcome.is === 'refused') this.rooms.lookAgain();
  }
}
