/*
 * Gathers the page's inputs into one friendship and shows it in FriendshipPopupPage. The chest
 * arrives as JSON text, which `chestOf` parses; without a usable one the popup is not drawn and
 * the page closes after its first render. What the popup emits decides the way out: a value leads
 * to the chat with the friend, undefined back.
 */
import { Component, afterNextRender, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { oneAtATime } from '../../core/one-at-a-time';
import { isRecord } from '../../core/records/sound-records';
import { FriendshipTier } from '../../core/records/settings';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { friendOf } from '../friendship';
import { FriendshipPopupPage } from '../friendship-popup/friendship-popup.page';

/** Tells one of two guests that a gift has brought them a chest to open together. */
@Component({
  selector: 'app-friendship-trigger',
  imports: [FriendshipPopupPage, IonContent],
  template: `
    <ion-content>
      @if (chest()) {
        <app-friendship-popup
          [user]="guest.user()"
          [userid]="guest.uid() ?? ''"
          [fren]="friendship()"
          (closed)="$event ? chatDetail() : close()"
        />
      }
    </ion-content>
  `,
})
export class FriendshipTriggerPage {
  private readonly chats = inject(ChestChat);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly nav = inject(NavController);
  protected readonly guest = inject(Guest);

  /**
   * The transform runs as the text comes in, so the rest of the class sees a record or undefined
   * and never the JSON.
   */
  readonly chest = input(undefined, { transform: chestOf });
  /**
   * This and the next five bear the names of the fields in Friendship, and each may stay
   * undefined.
   */
  readonly gifter_uid = input<string>();
  readonly gifter_name = input<string>();
  readonly gifter_picture = input<string>();
  readonly singer_uid = input<string>();
  readonly singer_name = input<string>();
  readonly singer_picture = input<string>();

  /**
   * One object in the shape of Friendship, used both for the popup and for finding whom to chat
   * with.
   */
  protected readonly friendship = computed(() => ({
    chest: this.chest(),
    gifter_uid: this.gifter_uid(),
    gifter_name: this.gifter_name(),
    gifter_picture: this.gifter_picture(),
    singer_uid: this.singer_uid(),
    singer_name: this.singer_name(),
    singer_picture: this.singer_picture(),
  }));

  constructor() {
    // An address may say nothing of them.
    afterNextRender(() => {
      // Has to wait for the render: the inputs are not set while the constructor runs, so the
      // chest would seem to be missing each time.
      if (!this.chest()) void this.close();
    });
  }

  protected readonly chatDetail = oneAtATime(async () => {
    // The friend is worked out as in the popup, so the chat is with the one shown there. The
    // default keeps `uid` a string when the inputs lack it.
    const { uid = '' } = friendOf(this.friendship(), this.guest.uid());
    await this.chats.open(uid, { instead: true });
  });

  protected close(): Promise<void> {
    // With a location the path handed over is the home tab, without one the landing page.
    return goBack(this.nav, this.here.location ? this.edition.tab('home') : this.edition.path('landing'));
  }
}

/** From the page's address; undefined when it says something else. */
function chestOf(text?: string): Partial<FriendshipTier> | undefined {
  // A missing text becomes '', on which JSON.parse throws just as on broken JSON, and the catch
  // makes undefined of both. Text that does parse still has to pass isRecord. So a bad value never
  // raises an error here; it merely leaves the page without a chest.
  try {
    const chest: unknown = JSON.parse(text ?? '');
    return isRecord<Partial<FriendshipTier>>(chest) ? chest : undefined;
  } catch {
    return undefined;
  }
}
