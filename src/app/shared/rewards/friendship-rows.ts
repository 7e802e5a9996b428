/*
 * Lists friendship chests in the order they are handed in, each with the other person's picture,
 * name and badge, a countdown, and a button that emits that person's uid so that the chat can be
 * opened. The button shows the chest itself only when someone other than the guest sent it and a
 * picture for its tier is known; otherwise it shows a chat icon. Expired rows turn grey by the
 * shared clock, but they stay in the list and can still be tapped.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbleEllipses } from 'ionicons/icons';
import { Clock } from '../../core/clock';
import { FriendshipChest } from '../../core/records/people';
import { FriendshipTier } from '../../core/records/settings';
import { Guest } from '../../core/user/guest';
import { Countdown } from '../../ui/countdown';
import { NameLine } from '../../ui/name-line';
import { Picture } from '../../ui/picture';
import { chestFriend } from './chest';

/** Friendship chests that run out, each with the friend in whose chat it opens. */
@Component({
  selector: 'app-friendship-rows',
  imports: [Countdown, IonIcon, NameLine, Picture, TranslatePipe],
  template: `
    <ol>
      @for (chest of chests(); track chest.id) {
        @let friend = friendOf(chest);
        <li [class.gone]="isGone(chest)">
          <span class="figures second">{{ $index + 1 }}.</span>
          <ui-picture [src]="friend.picture" [name]="friend.name" />
          <p>
            <ui-name-line [name]="friend.name" [emblems]="friend.title ? [{ picture: friend.title }] : []" />
            <ui-countdown class="second small-text" [until]="chest.expiry" />
          </p>
          <button
            type="button"
            class="round"
            [attr.aria-label]="'tabs.Chats' | translate"
            (click)="open.emit(friend.uid)"
          >
            @if (chest.sendby !== uid() && pictureOf(chest); as picture) {
              <img [src]="picture" alt="" />
            } @else {
              <ion-icon name="chatbubble-ellipses" aria-hidden="true" />
            }
          </button>
        </li>
      }
    </ol>
  `,
  styles: `
    li {
      display: grid;
      grid-template-columns: auto auto minmax(0, 1fr) auto;
      align-items: center;
      gap: 12px;
      min-height: 68px;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    p {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: start;
      gap: 3px;
      padding-block: 10px;
    }
    .round {
      background: var(--raised);
      color: var(--accent);
    }
    .round img {
      width: 32px;
    }
    .gone {
      filter: grayscale(1);
      opacity: 0.5;
    }
  `,
})
export class FriendshipRows {
  private readonly clock = inject(Clock);
  private readonly guest = inject(Guest);

  readonly chests = input.required<readonly FriendshipChest[]>();
  /** What the chests look like, by their tiers. */
  readonly tiers = input<readonly FriendshipTier[]>([]);
  /** The friend whose chat is wanted. */
  readonly open = output<string>();

  constructor() {
    // addIcons also files the icon under its hyphenated name, chatbubble-ellipses, which is the
    // one the template asks for.
    addIcons({ chatbubbleEllipses });
  }

  protected uid(): string | undefined {
    return this.guest.uid();
  }

  protected friendOf(chest: FriendshipChest) {
    return chestFriend(chest, this.uid());
  }

  protected pictureOf({ tier }: FriendshipChest): string | undefined {
    // Tiers count from 1 and the list from 0, so tier 1 takes the first entry. A tier beyond the
    // list, or a list that is still empty, gives undefined, and the chat icon is shown.
    return this.tiers()[tier - 1]?.chest;
  }

  protected isGone({ expiry }: FriendshipChest): boolean {
    // A chest is gone at the very moment of its expiry, the same limit that `inTurn` draws.
    return expiry <= this.clock.now();
  }
}
