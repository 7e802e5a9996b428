/*
 * Draws one message as a bubble around projected content, with a foot that holds the time and the
 * state of delivery. The component keeps no state: its inputs alone decide what shows. `own` moves
 * the bubble to the other side, and a failed message offers a button that calls the function the
 * page has passed in.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { timeOutline } from 'ionicons/icons';
import { DayPipe } from '../../core/texts/day';
import { Delivery } from './timeline';

/** What somebody says, with the time, and whether an own message has got through. */
@Component({
  selector: 'app-bubble',
  imports: [DayPipe, IonIcon, TranslatePipe],
  template: `
    @if (own()) {
      <span class="unseen">{{ 'tabs.You' | translate }}</span>
    }
    <div><ng-content /></div>
    @if (date(); as date) {
      <p class="foot">
        @if (delivery() === 'failed') {
          <strong>{{ 'chat.Not sent' | translate }}</strong>
          @if (again(); as send) {
            <button type="button" (click)="send()">{{ 'ui.Try again' | translate }}</button>
          }
        } @else if (delivery() === 'sending') {
          <ion-icon name="time-outline" role="img" [attr.aria-label]="'chat.On its way' | translate" />
        }
        <time>{{ date | day: 'clock' }}</time>
      </p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      width: fit-content;
      max-width: 100%;
      padding: 10px 14px 7px;
      border-radius: 6px var(--corner-m) var(--corner-m);
      background: var(--card);
      overflow-wrap: anywhere;
      white-space: pre-line;
      user-select: text;
    }
    :host(.own) {
      margin-left: auto;
      border-radius: var(--corner-m) 6px var(--corner-m) var(--corner-m);
      background: #47203f;
    }
    .unseen {
      user-select: none;
    }
    .foot {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 6px;
      margin-top: 2px;
      font-size: 0.6875rem;
      color: var(--text-2);
    }
    strong {
      color: var(--wrong);
    }
    button {
      min-height: var(--touch);
      padding-inline: 8px;
      margin-block: -14px;
      font-weight: 600;
      color: var(--text);
      text-decoration: underline;
    }
  `,
  host: { '[class.own]': 'own()' },
})
export class Bubble {
  /**
   * Also sets the class `own` on the host, whose automatic left margin pushes the bubble to the
   * right edge.
   */
  readonly own = input(false);
  /**
   * Without a date, or with 0, the whole foot is gone, and with it the sign of delivery and the
   * button to try again.
   */
  readonly date = input<number>();
  /**
   * Only 'failed' and 'sending' show anything; the default leaves just the time.
   */
  readonly delivery = input<Delivery>('sent');
  /** Sends again what has failed. */
  readonly again = input<() => void>();

  constructor() {
    addIcons({ timeOutline });
  }
}
