/*
 * Shows the older public chat of the guest's country. Earlier messages come page by page from
 * `publicPage`, new ones over the socket of `oldLine`, and both feed the one `timeline`. Sending
 * takes another way: `send` posts the text to the backend and leaves the list alone, so the
 * guest's own message appears only when the socket brings it back. Messages of blocked senders
 * stay in the timeline and are picked out by `isHidden`.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, ellipsisVertical, happyOutline, volumeHigh, volumeMute } from 'ionicons/icons';
import { filter } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Composer } from '../../shared/chat/composer';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { publicPage } from '../../shared/chat/public-line';
import { saidOk } from '../../shared/chat/said-ok';
import { SenderColours } from '../../shared/chat/sender-colours';
import { Timeline } from '../../shared/chat/timeline';
import { PageHeader } from '../../ui/page-header';
import { NewsNotices } from '../news-notices';
import { OldMessage, oldLine } from './old-line';
import { OldTalk } from './old-talk';

const palette = [
  '#FF4D76',
  '#70FFCF',
  '#40D1FF',
  '#FF88DB',
  '#B55CFF',
  '#F39D42',
  '#27D2E9',
  '#B4B4B4',
  '#FF2154',
  '#FFCE16',
];

/** The older chat of a country, where notices and parties are told as well. */
@Component({
  selector: 'app-globalchat-detail',
  imports: [Composer, IonIcon, IonToggle, MessageList, MessageRow, OldTalk, PageHeader, TranslatePipe],
  templateUrl: './globalchat-detail.page.html',
  styleUrl: './globalchat-detail.page.css',
})
export class GlobalchatDetailPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly nav = inject(NavController);
  protected readonly notices = inject(NewsNotices);

  protected readonly timeline = new Timeline<OldMessage>({
    id: 'id',
    // The country is read anew at each load, not once when the page is built.
    load: (offset) => publicPage(this.backend, this.edition.api, offset, { country: this.here.country }),
  });
  /**
   * `Math.random()` stays below 1, so the index runs from 0 to 9: 0.37 gives 3 and with it
   * '#FF88DB'. Two senders can draw the same colour.
   */
  protected readonly colours = new SenderColours(() => palette[Math.floor(Math.random() * palette.length)]);
  protected readonly text = signal('');
  protected readonly isSending = signal(false);
  protected readonly showsPanel = signal(false);

  /**
   * Holds the signal and not its present value, so that a block made elsewhere takes effect here
   * as well.
   */
  private readonly blocked = this.edition.store.blockUserInfo.signal;
  /**
   * Gives a function that tests one message. A change of the block list makes a new function, and
   * this is what tells its readers to test their messages again.
   */
  protected readonly isHidden = computed(() => {
    const blocked = this.blocked();
    return ({ sendby }: OldMessage) => blocked.some(({ blockuid }) => sameId(blockuid, sendby));
  });

  constructor() {
    addIcons({ close, ellipsisVertical, happyOutline, volumeHigh, volumeMute });
    // The socket joins one room for all countries, so messages from elsewhere have to be dropped
    // here. `takeUntilDestroyed` without an argument needs an injection context and therefore the
    // constructor; when the page goes, it unsubscribes, and that closes the socket.
    oldLine(this.edition.api)
      .pipe(
        filter(({ country }) => country === this.here.country),
        takeUntilDestroyed(),
      )
      .subscribe((message) => this.timeline.receive(message));
    void this.timeline.open();
  }

  /** The message appears when the room brings it. */
  protected async send(msg: string): Promise<void> {
    // Leaves before `isSending` is raised, so there is nothing to set back.
    if (!msg) return this.dialogs.message({ text: 'swal.Nothing to send' });
    this.isSending.set(true);
    // The filter in the constructor compares with this same value; a message sent with another
    // country would not come back into this list.
    const { country } = this.here;
    const message = {
      sender_name: this.guest.user().name,
      date: Date.now(),
      msg,
      type: 'text',
      location: this.here.outlet()?.location ?? '',
      country,
    };
    // `msg` is compared with the field once the reply is there. If 'hi' was sent and the field
    // holds 'hi you' by then, the field is left as it is. A refusal leaves the text too, so that
    // it can be sent again.
    const asked = this.backend.send('/api/insergcmessage', message, { verdict: 'ignored' });
    // The guest may be writing the next one.
    if ((await saidOk(asked)).is === 'accepted') this.text.update((text) => (text === msg ? '' : text));
    else this.dialogs.toast({ message: 'chat.Not sent' });
    this.isSending.set(false);
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('chat'));
  }
}
