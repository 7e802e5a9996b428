/*
 * Describes a gift between two guests, picks the friend out of it, and shows the pair with their
 * chest. The component derives nothing itself: friend, own picture and chest come in as inputs,
 * and its two buttons merely emit, so the parent decides what follows. The component does not call
 * `friendOf`; its result has the shape that the `friend` input takes.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { FriendshipTier } from '../core/records/settings';
import { Picture } from '../ui/picture';

/** Whose gift has made friends of whom. */
export interface Friendship {
  /**
   * All fields are optional, so whoever reads a friendship has to reckon with a missing name,
   * picture or even uid.
   */
  gifter_uid?: string;
  gifter_name?: string;
  gifter_picture?: string;
  singer_uid?: string;
  singer_name?: string;
  singer_picture?: string;
  /**
   * May be missing as a whole or in parts, so its fields are to be read with `?.`.
   */
  chest?: Partial<FriendshipTier>;
}

/** The one of the two who is not the guest. */
export function friendOf(friendship: Friendship, own: string | undefined) {
  const { gifter_uid, gifter_name, gifter_picture, singer_uid, singer_name, singer_picture } = friendship;
  // `own` has to be there first: otherwise an unknown guest and a missing gifter_uid, both
  // undefined, would count as equal. Whoever is not the gifter gets the gifter as the friend. With
  // the gifter 'mei' and the singer 'arif', 'mei' gets Arif, while 'arif', '' and undefined get
  // Mei.
  return own && own === gifter_uid
    ? { uid: singer_uid, name: singer_name, picture: singer_picture }
    : { uid: gifter_uid, name: gifter_name, picture: gifter_picture };
}

/** Two guests and the chest that is waiting for them. */
@Component({
  selector: 'app-friendship-pair',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="closed.emit()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
    <h1>{{ "friendship.LET'S MAKE FRIENDS" | translate }}</h1>
    <div class="pair">
      <ui-picture [src]="friend().picture" [name]="friend().name" />
      <ui-picture [src]="own()" />
      <img [src]="chest()?.chest" alt="" />
    </div>
    <p>
      {{ 'friendship.you and' | translate }} {{ friend().name }}{{ 'friendship.both' | translate }}
      <strong>{{ chest()?.name }}</strong>
    </p>
    <button type="button" class="spot" (click)="chat.emit()">
      {{ 'friendship.Go to chat' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
      min-height: 100%;
      max-width: 560px;
      margin-inline: auto;
      padding: calc(8px + var(--ion-safe-area-top)) var(--side) calc(24px + var(--ion-safe-area-bottom));
      background: radial-gradient(
        circle at 50% 42%,
        color-mix(in srgb, var(--spot-from) 34%, transparent),
        transparent 62%
      );
      text-align: center;
    }
    .round {
      align-self: flex-end;
    }
    h1 {
      font-size: 1.75rem;
      text-wrap: balance;
    }
    .pair {
      --size: min(38vw, 160px);
      position: relative;
      display: flex;
      justify-content: center;
      margin-block: auto;
      padding-bottom: 60px;
    }
    .pair ui-picture {
      border: 4px solid var(--room);
    }
    .pair ui-picture + ui-picture {
      margin-left: -22px;
    }
    .pair img {
      position: absolute;
      bottom: 0;
      width: 120px;
      filter: drop-shadow(0 12px 24px #000);
    }
    p {
      margin-bottom: auto;
      font-size: 1.0625rem;
      color: var(--text-2);
      text-wrap: balance;
    }
    strong {
      color: var(--text);
    }
  `,
})
export class FriendshipPair {
  /**
   * Required, because the template reads it without `?.`; its two fields may still be missing.
   */
  readonly friend = input.required<{ name?: string; picture?: string }>();
  /** The guest's own picture. */
  readonly own = input<string>();
  /**
   * Its own field `chest` is the source of the picture, and `name` is the emphasized text below.
   * The template reads both with `?.`, so the pair can be drawn without a chest.
   */
  readonly chest = input<Partial<FriendshipTier>>();
  /**
   * Emitted by the button at the bottom. Nothing here opens the chat, so without a listener the
   * button has no effect.
   */
  readonly chat = output();
  /**
   * Emitted by the round button; the parent has to take the component away itself.
   */
  readonly closed = output();

  constructor() {
    // The template names the icon just as "close", so its drawing has to be registered under that
    // name.
    addIcons({ close });
  }
}
