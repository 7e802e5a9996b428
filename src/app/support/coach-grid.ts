/*
 * Draws coaches as cards in two columns, with a heart that can be switched on each. The parent
 * supplies the entries and decides through leads whether a card may be chosen; the likes live in
 * the Coaches service, which the template asks and toggles directly. Card and heart are separate
 * sibling buttons, so a tap on the heart doesn't choose the coach as well.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heart, heartOutline, location } from 'ionicons/icons';
import { AngelListEntry, Coaches } from '../shared/coaches/coaches';
import { Picture } from '../ui/picture';

/** Coaches, two in a row, each with a heart for those whom the guest likes. */
@Component({
  selector: 'app-coach-grid',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    @for (one of coaches(); track one.angel_uid) {
      <article>
        <button type="button" class="who" [disabled]="!leads()" (click)="choose.emit(one.angel_uid)">
          <ui-picture [src]="one.user_picture" [name]="one.user_name" />
          <strong class="one-line">{{ one.user_name }}</strong>
          <span class="second small-text"
            ><ion-icon name="location" aria-hidden="true" />{{ one.location_name }}</span
          >
        </button>
        @if (one.title_picture?.['English']; as title) {
          <img [src]="title" alt="" />
        }
        <button
          type="button"
          class="round"
          [attr.aria-label]="('angel.Favourites' | translate) + ': ' + one.user_name"
          [attr.aria-pressed]="hearts.isLiked(one)"
          (click)="hearts.toggle(one)"
        >
          <ion-icon [name]="hearts.isLiked(one) ? 'heart' : 'heart-outline'" aria-hidden="true" />
        </button>
      </article>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 12px;
    }
    article {
      position: relative;
      overflow: hidden;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .who {
      display: grid;
      gap: 2px;
      width: 100%;
      padding-bottom: 12px;
      text-align: start;
      color: inherit;
    }
    .who > strong,
    .who > span {
      padding-inline: 12px;
    }
    ui-picture {
      --size: 100%;
      height: 190px;
      margin-bottom: 8px;
      border-radius: 0;
      font-size: 4rem;
    }
    img {
      position: absolute;
      top: 10px;
      left: 10px;
      max-width: calc(100% - 68px);
      height: 22px;
      object-fit: contain;
      object-position: left;
    }
    .round {
      position: absolute;
      top: 6px;
      right: 6px;
      background: #0006;
    }
    [aria-pressed='true'] {
      color: var(--accent);
    }
    span ion-icon {
      margin-right: 4px;
      vertical-align: -2px;
    }
  `,
})
export class CoachGrid {
  /**
   * The grid keeps no copy of the likes. Heart shape, colour and aria-pressed all follow isLiked,
   * so they can't drift apart.
   */
  protected readonly hearts = inject(Coaches);
  /**
   * Entries are tracked by angel_uid, so a coach should appear once per list; a duplicate would
   * give two cards the same key.
   */
  readonly coaches = input.required<readonly AngelListEntry[]>();
  /** A tap on a coach chooses them. */
  readonly leads = input(false);
  /**
   * Emits the angel_uid, not the entry. While leads is false the button is disabled, so nothing is
   * emitted.
   */
  readonly choose = output<string>();

  constructor() {
    // Registers the icons that the template calls by name; heartOutline is found there as
    // heart-outline. An icon left out here would stay blank.
    addIcons({ heart, heartOutline, location });
  }
}
