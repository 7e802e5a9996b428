/*
 * Shows the expiry of a chest as a date with its time and, in the China edition, puts a running
 * countdown in front of it.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { DayPipe } from '../../core/texts/day';
import { Countdown } from '../../ui/countdown';

/** Until when a friendship chest can be opened. China counts down to it, without whole hours. */
@Component({
  selector: 'app-chest-end',
  imports: [Countdown, DayPipe, TranslatePipe],
  template: `
    @if (isChina) {
      <ui-countdown [until]="expiry() ?? 0">--:--</ui-countdown>
    }
    <span class="second small-text">
      {{ 'friendship-list.Expiry date' | translate }} {{ expiry() | day: 'time' }}
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: center;
      gap: 0 10px;
    }
  `,
})
export class ChestEnd {
  /**
   * Read once when the component is created, as the edition decides the layout and not the state.
   */
  protected readonly isChina = inject(Edition).is('china');
  /**
   * May be missing; the countdown then gets 0, a moment long past, instead of undefined.
   */
  readonly expiry = input<number | undefined>();
}
