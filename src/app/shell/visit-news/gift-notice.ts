/*
 * Shows the first record under the guest's `gifting_p2p` whose `shown` is null, and lets the guest
 * answer or dismiss it. The database holds the queue: removing a record changes what the live
 * query gives, and `gift` follows it to the next one. Both answers open the chat with the sender
 * first, and the record goes only if that chat has opened.
 */
import { DecimalPipe } from '@angular/common';
import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { EMPTY, catchError, map, switchMap } from 'rxjs';
import { oneAtATime } from '../../core/one-at-a-time';
import { leaveFocus } from '../../core/overlays/last-focus';
import { Child, RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Singing } from '../../core/session/singing';
import { Guest } from '../../core/user/guest';
import { ChatDoor, ChestChat } from '../../shared/chat/chest-chat';
import { Picture } from '../../ui/picture';

interface ReceivedGift {
  senderuid: string;
  sendername: string;
  senderpicture?: string;
  /** In gems. */
  amount: number;
  giftpicture?: string;
}

/** Tells of the gifts that other guests have sent, one at a time, over the tab that is open. */
@Component({
  selector: 'app-gift-notice',
  imports: [DecimalPipe, IonIcon, Picture, TranslatePipe],
  templateUrl: './gift-notice.html',
  styleUrl: './gift-notice.css',
})
export class GiftNotice {
  private readonly chat = inject(ChestChat);
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);
  protected readonly sings = inject(Singing).isOn.signal;

  /**
   * An empty list maps to undefined, which is how the notice goes when no gift is left. A failing
   * query ends the stream quietly and the signal keeps its last value; without the catch, reading
   * the signal would throw.
   */
  protected readonly gift = toSignal<Child<ReceivedGift> | undefined>(
    this.guest.known$.pipe(
      switchMap(({ uid }) =>
        this.database.children<ReceivedGift>(dbPath('users', uid!, 'gifting_p2p'), {
          where: ['shown', null],
          first: 1,
        }),
      ),
      map(([first]) => first),
      catchError(() => EMPTY),
    ),
  );

  constructor() {
    addIcons({ close });
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // While the notice moves out, it still holds the focus.
    const changes = new MutationObserver(() => {
      if (!host.childElementCount) leaveFocus(host);
    });
    // `childList` without `subtree` reports direct children of the host alone, so changes deeper
    // inside the notice do not wake the observer.
    changes.observe(host, { childList: true });
    inject(DestroyRef).onDestroy(() => changes.disconnect());
  }

  protected readonly saythankyou = (gift: Child<ReceivedGift>) =>
    this.answer(gift, { text: 'THANK YOU!', named: true });
  protected readonly sendbackgift = (gift: Child<ReceivedGift>) => this.answer(gift, { gift: true });

  /** The next one shows by itself. */
  protected dismissP2P({ key }: Child<ReceivedGift>): void {
    void this.database.remove(dbPath('users', this.guest.uid()!, 'gifting_p2p', key));
  }

  /** Also those that are still to come. */
  protected dismissallP2P(): void {
    void this.database.remove(dbPath('users', this.guest.uid()!, 'gifting_p2p'));
  }

  /**
   * A chat that does not open leaves the record where it is, so the gift stays on show and can be
   * answered again. The two fields above read `answer` only when they are called, so it may be set
   * after them.
   */
  private readonly answer = oneAtATime(async (gift: Child<ReceivedGift>, door: ChatDoor) => {
    if (await this.chat.open(gift.value.senderuid, door)) this.dismissP2P(gift);
  });
}
