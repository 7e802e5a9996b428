import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbleEllipses } from 'ionicons/icons';
import { injectClose } from '../../../core/overlays/sheets';
import { FriendshipChest } from '../../../core/records/people';
import { Countdown } from '../../../ui/countdown';
import { Picture } from '../../../ui/picture';
import { Guest } from '../../../core/user/guest';
import { friendOf } from '../../../shared/rewards/chest';
import { ChestChat } from '../../../shared/chat/chest-chat';
import { Friendships } from './friendships';

/** The chests that wait, each with the friend in whose chat it opens. */
@Component({
  selector: 'app-friendship-sheet',
  imports: [Countdown, IonIcon, Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ 'friendship.friendship unlocked' | translate }}</h2>
      <ol>
        @for (chest of friendships.chests(); track chest.id) {
          <li [class.gone]="isGone(chest)">
            <span class="figures second">{{ $index + 1 }}.</span>
            <ui-picture [src]="friendOf(chest).picture" [name]="friendOf(chest).name" />
            <p>
              <strong class="one-line">{{ friendOf(chest).name }}</strong>
              @if (chest.badge; as badge) {
                <img class="badge" [src]="badge" alt="" />
              }
              <ui-countdown class="second small-text" [until]="chest.expiry" (over)="friendships.turn()" />
            </p>
            <button
              type="button"
              class="round"
              [attr.aria-label]="'tabs.Chats' | translate"
              (click)="chat(friendOf(chest).uid)"
            >
              @if (chest.sendby !== uid() && friendships.pictureOf(chest); as picture) {
                <img [src]="picture" alt="" />
              } @else {
                <ion-icon name="chatbubble-ellipses" aria-hidden="true" />
              }
            </button>
          </li>
        }
      </ol>
    </div>
  `,
  styles: `
    ol {
      max-height: 60vh;
      margin: 0;
      padding: 0;
      overflow-y: auto;
      list-style: none;
    }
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
    }
    .badge {
      height: 1.125rem;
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
export class FriendshipSheet {
  private readonly chats = inject(ChestChat);
  private readonly close = injectClose();
  private readonly user = inject(Guest).user;
  protected readonly friendships = inject(Friendships);

  constructor() {
    addIcons({ chatbubbleEllipses });
  }

  protected uid(): string | undefined {
    return this.user().uid;
  }

  protected friendOf(chest: FriendshipChest) {
    return friendOf(chest, this.uid());
  }

  protected isGone({ expiry }: FriendshipChest): boolean {
    return expiry <= Date.now();
  }

  protected async chat(uid: string): Promise<void> {
    await this.close();
    await this.chats.open(uid, { asRoot: true });
  }
}
