/*
 * Sends what the guest writes and opens the other ways to answer: photo, gift, offered line,
 * session and transfer. They all work on the one Conversation of the room, whose text signal holds
 * the unsent words, so a photo or a gift can take these along. Sheets are loaded when they are
 * first wanted. The edition and the settings of the country decide which ways are offered.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  add,
  cameraOutline,
  giftOutline,
  chatbubblesOutline,
  close,
  micOutline,
  swapHorizontalOutline,
} from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets } from '../../core/overlays/sheets';
import { Photos } from '../../core/photos/photos';
import { Composer } from '../../shared/chat/composer';
import { P2pGiving } from '../../shared/gifts/p2p/p2p-giving';
import { TransferWay } from '../../shared/transfers/transfer-way';
import { CalmTap } from '../../ui/calm-tap';
import { Coaching } from './coaching';
import { Conversation } from './conversation';
import { giftOf } from './gift-message';
import { QuoteCard } from './quote-card';
import { Starters } from './starters';

/** Where the guest answers: with words, a photo, or a line that is offered. */
@Component({
  selector: 'app-room-composer',
  imports: [CalmTap, Composer, IonIcon, QuoteCard, TranslatePipe],
  templateUrl: './room-composer.html',
  styleUrl: './room-composer.css',
})
export class RoomComposer {
  protected readonly conversation = inject(Conversation);
  private readonly edition = inject(Edition);
  private readonly giving = inject(P2pGiving);
  private readonly photos = inject(Photos);
  private readonly sheets = inject(Sheets);
  protected readonly starters = inject(Starters);
  private readonly way = inject(TransferWay);

  /** The guest is going to write. */
  readonly begun = output();
  readonly visit = output<number | string>();

  /**
   * Must stand above coaching, whose initial value reads it as the fields are set in order.
   */
  protected readonly isChina = this.edition.is('china');
  /** There are no coaches in China. */
  protected readonly coaching = this.isChina ? undefined : inject(Coaching);
  protected readonly showMore = signal(false);
  /** What stood in the field when the guest tapped a line, which goes out a moment later. */
  protected begunText = '';
  private readonly country = this.edition.store.countrySettings.signal;
  /**
   * China is ruled out whatever the setting says, whereas canTransfer below goes by its setting
   * alone.
   */
  protected readonly offersGifts = computed(() => !this.isChina && isOn(this.country().showP2PGift));
  protected readonly canTransfer = computed(() => isOn(this.country()['allowTransfer']));

  constructor() {
    addIcons({
      add,
      cameraOutline,
      giftOutline,
      chatbubblesOutline,
      close,
      micOutline,
      swapHorizontalOutline,
    });
  }

  protected send(msg: string): void {
    void this.conversation.write({ type: 'text', msg });
  }

  /** What the guest had begun to write gives way to the offered line, and not what they have written since. */
  protected async sendLine(msg: string, begun = this.conversation.text()): Promise<void> {
    const { text } = this.conversation;
    const outcome = await this.conversation.write({ type: 'text', msg }, false);
    // Clears the field if the line was accepted and nothing has changed since: with begun 'Hel', a
    // field that still says 'Hel' is emptied, and one that now says 'Hello' is kept.
    if (outcome.is === 'accepted' && text() === begun) text.set('');
  }

  protected readonly takePhoto = oneAtATime(async () => {
    // A failed or abandoned shot ends as undefined, and then no preview opens.
    const picture = await this.photos.take().catch(() => undefined);
    const load = () => import('./photo-preview').then((m) => m.PhotoPreview);
    if (picture) await this.sheets.open(load, { picture }, { size: 'page' });
  });

  /** The gift stands in the conversation, with its words. */
  async give(): Promise<void> {
    const to = this.conversation.partner();
    // Without a partner there is nobody to give to, and a conversation that rests takes no gift.
    // Both are checked before the sheet opens.
    if (!to || this.conversation.rests()) return;
    await this.giving.open(to, {
      text: this.conversation.text(),
      // The gift is added to the conversation as a message made by giftOf; it does not go through
      // write as typed words do.
      sent: (gift) => this.conversation.add(giftOf(gift)),
    });
    this.conversation.text.set('');
  }

  protected invite(): void {
    void this.sheets.open(() => import('./session-form').then((m) => m.SessionForm));
  }

  protected async offerLine(): Promise<void> {
    // With no long starters the sheet would have nothing to show, so the tap does nothing.
    if (!this.starters.long().length) return;
    const line = await this.sheets.open(() => import('./starter-sheet').then((m) => m.StarterSheet));
    if (line) await this.sendLine(line);
  }

  protected transfer(): void {
    void this.way.open(this.conversation.partner());
  }
}
