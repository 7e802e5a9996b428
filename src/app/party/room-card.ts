/*
 * Draws one room as a single large button, with the host's picture, the title, the number, the
 * count of those who join, the facts and a band for the occasion. The room comes in through
 * `room`, and a tap goes out through `opened`; the card itself does not navigate. What the number
 * and the band look like is decided by functions from `./room`, which the template calls through
 * fields.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { person } from 'ionicons/icons';
import { Picture } from '../ui/picture';
import { PartyRoom, bandOf, roomNumber, wordOf } from './room';
import { RoomFacts } from './room-facts';
import { TranslatePipe } from '@ngx-translate/core';

/** A room in a list. A tap anywhere opens it. */
@Component({
  selector: 'app-room-card',
  imports: [IonIcon, TranslatePipe, Picture, RoomFacts],
  template: `
    <button type="button" (click)="opened.emit()">
      <span class="head">
        <ui-picture [src]="room().host_photo" [name]="room().party_title" />
        <span class="what">
          <strong class="one-line">{{ room().party_title }}</strong>
          <span class="second small-text figures"
            >{{ 'party.Room ID' | translate }}: {{ numberOf(room().no) }}</span
          >
        </span>
        <span class="count figures">
          <ion-icon name="person" aria-hidden="true" />
          {{ room().join }}
        </span>
      </span>
      <app-room-facts [room]="room()" />
      <span class="band" [style.background-image]="bandOf(room().occasion)">{{
        wordOf(room().occasion) | translate
      }}</span>
    </button>
  `,
  styles: `
    button {
      display: grid;
      gap: 14px;
      width: 100%;
      padding: 16px 16px 0;
      border-radius: var(--corner-m);
      overflow: hidden;
      background: var(--card);
      text-align: start;
      transition: transform var(--quick);
    }
    button:active {
      transform: scale(0.985);
    }
    .head {
      display: flex;
      align-items: center;
      gap: 12px;
      --size: 50px;
    }
    .what {
      flex: 1;
      min-width: 0;
      display: grid;
      gap: 2px;
    }
    .count {
      display: flex;
      align-items: center;
      gap: 5px;
      padding: 5px 11px;
      border-radius: 999px;
      background: var(--raised);
      font-weight: 600;
    }
    .band {
      min-height: 1.45em;
      margin-inline: -16px;
      padding: 8px 16px;
      background-color: #391dac;
      box-sizing: content-box;
      color: var(--room);
      font-weight: 700;
      font-size: 0.875rem;
    }
  `,
})
export class RoomCard {
  /**
   * Required, because the template reads its fields without a fallback; Angular throws if it is
   * read before it is set.
   */
  readonly room = input.required<PartyRoom>();
  /**
   * Carries no value, so the list that holds the card has to know which room it belongs to.
   */
  readonly opened = output();

  /**
   * Gives the band's background image. The fixed colour in the styles lies beneath it and shows
   * where there is no image.
   */
  protected readonly bandOf = bandOf;
  protected readonly numberOf = roomNumber;
  /**
   * Gives a translation key, not the finished word: the template passes the result through
   * `translate`.
   */
  protected readonly wordOf = wordOf;

  constructor() {
    addIcons({ person });
  }
}
