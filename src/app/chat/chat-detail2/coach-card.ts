/*
 * Shows a coaching partner's price and duration for a session as a button to the coach's page,
 * with the banner of agreed sessions below. The offer comes from Coaching and the partner from
 * Conversation. The banner stands outside the condition, so it appears even when the partner
 * offers nothing.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { Gem } from '../../ui/gem';
import { AppointmentBanner } from '../appointment-banner';
import { Coaching } from './coaching';
import { Conversation } from './conversation';
import { DurationPipe } from '../../shared/coaches/duration';

/** What a partner who coaches asks for a session, and the sessions that are agreed on. */
@Component({
  selector: 'app-coach-card',
  imports: [AppointmentBanner, DecimalPipe, DurationPipe, Gem, TranslatePipe],
  template: `
    @if (coaching.offer(); as offer) {
      <button type="button" (click)="open()">
        <strong>{{ "angel.Hi, i'm a verified coach! Ask me for more info!" | translate }}</strong>
        <span class="second">
          {{ 'angel.Price' | translate }}
          <b class="figures">{{ offer.kgem_per_session ? (offer.kgem_per_session | number) : '-' }}</b>
          <ui-gem />
        </span>
        <span class="second">
          {{ 'angel.Duration' | translate }} <b>{{ (offer.duration_per_session | duration) || '-' }}</b>
        </span>
      </button>
    }
    <app-appointment-banner />
  `,
  styles: `
    button {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 2px 18px;
      width: 100%;
      padding: 10px var(--side);
      background: var(--card);
      text-align: start;
    }
    strong {
      width: 100%;
    }
    b {
      color: var(--text);
    }
  `,
})
export class CoachCard {
  /**
   * The button exists only while there is an offer. A price of 0 or none is shown as a dash, and
   * so is a duration for which the pipe gives an empty text.
   */
  protected readonly coaching = inject(Coaching);
  private readonly conversation = inject(Conversation);
  private readonly places = inject(Places);

  /**
   * The uid is read at the tap, not when the card is drawn, so it is the partner known at that
   * moment.
   */
  protected open(): void {
    void this.places.open('angel-detail', { uid: this.conversation.partner()?.uid });
  }
}
