/*
 * Shows a gift message as a bubble with its worth in points and in the money of the guest's
 * country. The figures are computed from the `message` input and follow it when it changes. On a
 * gift from the partner, `play` turns the message and the partner into a list of one entry for the
 * player. `giftOf` works the other way round: it turns what the gift sheet has sent into the
 * message fields that are read here.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { Bubble } from '../../shared/chat/bubble';
import { Delivery } from '../../shared/chat/timeline';
import { P2pGiftEntry } from '../../shared/gifts/p2p/p2p-gift';
import { SentP2pGift } from '../../shared/gifts/p2p/p2p-gift-sheet';
import { ChatMessage, messageText } from '../chat-message';
import { Conversation } from './conversation';

/** A gift that one of the two has sent, with what it is worth. The receiver can play it again. */
@Component({
  selector: 'app-gift-message',
  imports: [Bubble, DecimalPipe, TranslatePipe],
  template: `
    @let message = this.message();
    <app-bubble [own]="isOwn()" [date]="message.date" [delivery]="delivery()">
      @if (text()) {
        <p>{{ text() }}</p>
      }
      <span class="gift">
        <img [src]="message.gift_thumbnail" [alt]="message.gift_name" />
        <span>
          <strong>+{{ guest.country().displayCurrency }} {{ money() | number: '1.2-3' }}</strong>
          <span class="second figures">≈ {{ points() | number: '1.0-0' }} KP</span>
        </span>
      </span>
      @if (!isOwn()) {
        <button type="button" class="quiet small" (click)="play()">{{ 'P2P.Play' | translate }}</button>
      }
    </app-bubble>
  `,
  styles: `
    .gift {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    .gift > span {
      display: grid;
    }
    img {
      width: 76px;
      height: 76px;
      object-fit: contain;
    }
    button {
      width: 100%;
      margin-block: 6px 4px;
    }
  `,
})
export class GiftMessage {
  private readonly conversation = inject(Conversation);
  protected readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);

  readonly message = input.required<ChatMessage>();
  readonly delivery = input<Delivery>('sent');

  protected readonly isOwn = computed(() => this.conversation.isOwn(this.message()));
  protected readonly text = computed(() => messageText(this.message()));
  /**
   * Points are per piece: 50 points and a quantity of 3 make 150. If either is missing, the worth
   * is 0.
   */
  protected readonly points = computed(() => {
    const { gift_point = 0, gift_qty = 0 } = this.message();
    return gift_point * gift_qty;
  });
  /**
   * The rate is points for one unit of currency: 150 points at a rate of 100 make 1.5, shown as
   * 1.50. A rate that is missing, zero or no number gives 0 instead of NaN or Infinity.
   */
  protected readonly money = computed(() => {
    const rate = Number(this.guest.country().sing_2_earn_rate);
    return rate ? this.points() / rate : 0;
  });

  protected play(): void {
    // The partner can stand as the sender because the button is rendered only for gifts that are
    // not the guest's own.
    const p2pList = [entryOf(this.message(), this.conversation.partner())];
    // The player is imported on the press, so a conversation loads without it.
    const load = () => import('../../shared/gifts/p2p/p2p-player.page').then((m) => m.P2pPlayerPage);
    void this.sheets.open(load, { p2pList }, { size: 'page' });
  }
}

/**
 * Fills each field the player's entry requires, also when the message or the partner lacks it.
 * `kp` stays the points of one piece, with `qty` beside it, and a missing quantity counts as 1
 * here, though it counts as 0 in `points`. `redeem` is true as soon as `gift_seen` is above 0.
 */
function entryOf(
  message: ChatMessage,
  from: { name: string; picture?: string; user_title?: string } | undefined,
): P2pGiftEntry {
  return {
    no: message.gift_no ?? '',
    qty: message.gift_qty ?? 1,
    kc: message.gift_amount ?? 0,
    kp: message.gift_point ?? 0,
    effect: message.gift_effect ?? '',
    thumbnail: message.gift_thumbnail ?? '',
    name: from?.name ?? '',
    picture: from?.picture,
    title: from?.user_title,
    messagges: messageText(message),
    redeem: (message.gift_seen ?? 0) > 0,
  };
}

/** What the guest has just sent, as it stands in the conversation. */
export const giftOf = ({ gift, qty, message }: SentP2pGift) => ({
  type: 'p2p' as const,
  msg: message,
  gift_name: gift.name,
  gift_thumbnail: gift.thumbnail,
  gift_effect: gift.effect,
  gift_qty: qty,
  gift_point: gift.kp,
  gift_amount: gift.kc,
});
