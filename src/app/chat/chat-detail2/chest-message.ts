/*
 * Draws a chest message in one of three states: redeemed, with a congratulation and a button to
 * view it; still closed, with the chest, its expiry and a button; or expired, greyed and without
 * the button. The status on the message and the tier found by FriendshipChests pick the state. Who
 * sent the message then decides what the button says and does, since the sender redeems and the
 * other one shows a code. A closed chest of unknown tier shows only the bubble.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Bubble } from '../../shared/chat/bubble';
import { tierName } from '../../shared/rewards/chest';
import { Picture } from '../../ui/picture';
import { ChatMessage } from '../chat-message';
import { ChestEnd } from './chest-end';
import { Conversation } from './conversation';
import { FriendshipChests } from './friendship-chests';

/** A friendship chest that the two can open, or have opened. */
@Component({
  selector: 'app-chest-message',
  imports: [Bubble, ChestEnd, Picture, TranslatePipe],
  template: `
    @let message = this.message();
    @let tier = chests.tierOf(message);
    <app-bubble [own]="isOwn()" [date]="message.date">{{ 'friendship.hey' | translate }}</app-bubble>
    @if (message.friendship_status === 'Redeemed') {
      <section>
        <p>
          @let chest = tier ? (tierName(tier.name) | translate) : '';
          {{ 'friendship.congrat' | translate: { name: conversation.partner()?.name, chest } }}
        </p>
        <button type="button" class="quiet small" (click)="chests.view(message)">
          {{ 'friendship.View' | translate }}
        </button>
      </section>
    } @else if (tier) {
      <section [class.over]="chests.isOver(message)">
        <ui-picture [src]="gifter()?.picture" [name]="gifter()?.name" />
        <strong>{{ 'friendship.FRIENDSHIP' | translate }}</strong>
        <img [src]="tier.chest" alt="" />
        @if (!isChina) {
          <p>{{ tierName(tier.name) | translate }}</p>
          <p class="second small-text">{{ tier.description }}</p>
        }
        <app-chest-end [expiry]="message.expiry" />
        @if (chests.isOver(message)) {
          <p class="second">{{ 'friendship.expired' | translate }}</p>
        } @else {
          <button
            type="button"
            class="quiet small"
            (click)="isOwn() ? chests.redeem(message) : chests.showCode(message)"
          >
            {{ action() | translate }}
          </button>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      width: min(82%, 18rem);
    }
    section {
      --size: 40px;
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: radial-gradient(100% 80% at 50% 30%, #ffc94d2e, transparent) var(--card);
      text-align: center;
    }
    img {
      width: 96px;
      height: 96px;
      object-fit: contain;
      animation: float 2.4s ease-in-out infinite alternate;
    }
    .over {
      filter: grayscale(1);
    }
    .over img {
      animation: none;
    }
    button {
      width: 100%;
    }
    @keyframes float {
      to {
        translate: 0 -6px;
      }
    }
  `,
})
export class ChestMessage {
  /**
   * Looks up the tier and carries out the taps. A redeemed chest whose tier is not found is still
   * congratulated on, only with an empty chest name.
   */
  protected readonly chests = inject(FriendshipChests);
  protected readonly conversation = inject(Conversation);
  protected readonly isChina = inject(Edition).is('china');
  /**
   * A template reaches only members of its class, so the imported function is repeated here.
   */
  protected readonly tierName = tierName;

  readonly message = input.required<ChatMessage>();
  /**
   * Settles the side of the bubble, the gifter, the button's label and what a tap does, so these
   * cannot disagree.
   */
  protected readonly isOwn = computed(() => this.conversation.isOwn(this.message()));
  /**
   * The sender of the message counts as the giver. The partner may not be known yet, which is why
   * the template reads picture and name with a question mark.
   */
  protected readonly gifter = computed(() =>
    this.isOwn() ? this.conversation.me() : this.conversation.partner(),
  );
  /**
   * Gives translation keys that must match the tap in the template. On the other one's message it
   * is 'friendship.unlock', and the tap shows a code. On one's own the tap redeems, and the label
   * says whether that takes a scan or opens the chest directly.
   */
  protected readonly action = computed(() => {
    if (!this.isOwn()) return 'friendship.unlock';
    return this.chests.needsNoScan() ? 'friendship.open' : 'friendship.scan';
  });
}
