/*
 * Works out from one timeline entry what a message needs to be shown: its look, text, picture,
 * invitation and side. All of it is computed from the entry input, so a changed entry brings the
 * rest up to date. Taps lead on to the partner's profile or to the enlarged picture.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../../core/overlays/sheets';
import { Places } from '../../core/navigation/places';
import { Bubble } from '../../shared/chat/bubble';
import { PartyCard } from '../../shared/chat/party-card';
import { Entry } from '../../shared/chat/timeline';
import { Picture } from '../../ui/picture';
import { ChatMessage, messageText } from '../chat-message';
import { kindOf } from '../message-kinds';
import { ChestMessage } from './chest-message';
import { Conversation } from './conversation';
import { GiftMessage } from './gift-message';
import { invitationOf } from './coach-invitation';
import { InvitationCard } from './invitation-card';
import { QuoteCard } from './quote-card';
import { SwipeAside } from './swipe-aside';

/** One message of a private conversation, on the side of whoever wrote it. */
@Component({
  selector: 'app-room-message',
  imports: [
    Bubble,
    ChestMessage,
    GiftMessage,
    InvitationCard,
    DecimalPipe,
    PartyCard,
    Picture,
    QuoteCard,
    SwipeAside,
    TranslatePipe,
  ],
  templateUrl: './room-message.html',
  styleUrls: ['../../shared/chat/talk.css', './room-message.css'],
  host: { '[class.own]': 'isOwn()' },
})
export class RoomMessage {
  protected readonly conversation = inject(Conversation);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);

  readonly entry = input.required<Entry<ChatMessage>>();
  /** The guest wants to see the message that this one answers. */
  readonly visit = output<number | string>();

  protected readonly message = computed(() => this.entry().message);
  protected readonly look = computed(() => kindOf(this.message()).look);
  protected readonly text = computed(() => messageText(this.message()));
  protected readonly picture = computed(() => {
    // PhotoPreview files the guest's own picture under its stored link before it writes the
    // message. A link found there is shown from that copy, without waiting for the network; one
    // that is not found is used as it is. A message without a picture ends as ''.
    const { picture = '' } = this.message();
    return this.conversation.photos.get(picture) ?? picture;
  });
  protected readonly invitation = computed(() => invitationOf(this.message()));
  /**
   * Also sets the class "own" on the host, by which the styles can tell the two sides apart.
   */
  protected readonly isOwn = computed(() => this.conversation.isOwn(this.message()));

  protected visitPartner(): void {
    // The partner may not be known yet; the id of the message's writer then serves instead.
    const uid = this.conversation.partner()?.uid ?? this.message().sendby;
    void this.places.open('chat-profile', { uid });
  }

  /**
   * Takes the address from the caller, so what is enlarged can be the local copy that picture has
   * found.
   */
  protected enlarge(picture: string): void {
    void this.sheets.open(
      () => import('../../ui/picture-viewer').then((m) => m.PictureViewer),
      { src: picture },
      { size: 'page' },
    );
  }
}
