/*
 * Shows a QR code for one friendship chest and waits until the chest is opened or its time is
 * over. The message input supplies the chest's id, score and expiry. Two paths can close the
 * sheet: an effect that follows the chest's latest known state, and a realtime subscription that
 * begins once the inputs are set. Rewards are handed over through close; the button and an expired
 * chest close it without a value.
 */
import { DecimalPipe } from '@angular/common';
import { Component, DestroyRef, OnInit, computed, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, merge } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { newsOf } from '../../core/realtime/news-of';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketService } from '../../core/realtime/socket.service';
import { FriendshipTier } from '../../core/records/settings';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { tierName } from '../../shared/rewards/chest';
import { Reward } from '../../shared/rewards/reward-sheet';
import { Picture } from '../../ui/picture';
import { ChatMessage } from '../chat-message';
import { ChestEnd } from './chest-end';
import { Conversation } from './conversation';
import { FriendshipChests } from './friendship-chests';

/**
 * The part of the realtime news that is read here. The rewards may be absent, and the subscriber
 * then puts an empty list in their place.
 */
interface Opened {
  singer_present?: Reward[];
}

/** The code that the gifter scans to open a chest for both. Closes with the receiver's rewards once that is done. */
@Component({
  selector: 'app-unlock-sheet',
  imports: [ChestEnd, DecimalPipe, Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-picture [src]="conversation.partner()?.picture" [name]="conversation.partner()?.name" />
      <h2>{{ conversation.partner()?.name }}</h2>
      <p class="second">
        @if (worth(); as worth) {
          {{ 'friendship.send you gift worth' | translate }}
          <strong>{{ currency() }} {{ worth | number: '1.2-3' }}</strong>
        } @else {
          <strong>★ {{ message().score | number: '1.0-3' }}</strong>
        }
      </p>
      <p>
        {{
          'friendship.look for'
            | translate: { name: conversation.partner()?.name, chest: tierName(tier()?.name) | translate }
        }}
      </p>
      <img [src]="code()" [alt]="'friendship.unlock' | translate" />
      <app-chest-end [expiry]="message().expiry" />
      <button type="button" class="quiet" (click)="close()">{{ 'friendship.close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      --size: 64px;
      align-items: center;
      text-align: center;
    }
    img {
      width: 232px;
      height: 232px;
      border-radius: var(--corner-s);
      background: #fff;
    }
    button {
      align-self: stretch;
    }
  `,
})
export class UnlockSheet implements OnInit {
  protected readonly conversation = inject(Conversation);
  private readonly china = inject(ChinaSocketService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly socket = inject(SocketService);

  readonly message = input.required<ChatMessage>();
  readonly tier = input<FriendshipTier>();
  readonly close = injectClose<Reward[]>();

  protected readonly tierName = tierName;
  /**
   * Filled only when the picture has been made, so the template first renders without a code.
   */
  protected readonly code = signal('');
  protected readonly currency = computed(() => this.guest.country().displayCurrency);
  /** What the gifts were worth in money, where the country says so. */
  protected readonly worth = computed(() => {
    const country = this.guest.country();
    const isMoney = this.edition.is('china') && isOn(country['sing_2_earn_marks']);
    const rate = Number(country['sing_2_earn_rate']);
    return isMoney && rate ? (this.message().score ?? 0) / rate : undefined;
  });

  constructor() {
    const chests = inject(FriendshipChests);
    // Runs again whenever a signal that it reads changes, and first runs after the required
    // message is set. Redeemed is tested before isOver: a chest that was opened and has since run
    // out still closes with its rewards.
    effect(() => {
      const { friendship_status, receiver_reward = [] } = chests.latest(this.message());
      if (friendship_status === 'Redeemed') void this.close(receiver_reward);
      else if (chests.isOver(this.message())) void this.close();
    });
  }

  /**
   * The message is a required input and cannot be read in the constructor, so the room and the
   * code are prepared here.
   */
  ngOnInit(): void {
    const { friendship_id, sendby } = this.message();
    const room = `friendship${friendship_id}`;
    const type = 'friendship';
    const isChina = this.edition.is('china');
    // Merging subscribes to the room and to the news together, so one teardown ends both when the
    // sheet is destroyed.
    const opened$: Observable<Opened> = isChina
      ? merge(this.china.inRoom(room), newsOf<Opened>(this.china, 'openfriendship'))
      : merge(this.socket.inRoom(room), this.socket.socketRedeemFriendship<Opened>());
    // News without rewards closes with an empty list rather than undefined, which keeps an opened
    // chest distinct from a sheet that was merely closed.
    opened$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ singer_present }) => void this.close(singer_present ?? []));
    // Outside China the code also names both guests: the one who shows it as receiver, the sender
    // of the message as gifter. For chest 7 in China the text is
    // {"type":"friendship","friendship_id":7}.
    const both = isChina ? {} : { receiver_id: this.guest.uid(), gifter_id: sendby };
    void qrPicture(JSON.stringify({ type, friendship_id, ...both })).then((code) => this.code.set(code));
  }
}
