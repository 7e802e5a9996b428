/*
 * Sets out the date, clock time, place and price of a session as a two-column list. It works from
 * its inputs alone and loads nothing; the price is rounded to whole gems for display, so 299.6
 * reads 300.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DayPipe } from '../../core/texts/day';
import { Gem } from '../../ui/gem';

/** When and where a coach's session takes place, and what it costs. */
@Component({
  selector: 'app-session-facts',
  imports: [DayPipe, DecimalPipe, Gem, TranslatePipe],
  template: `
    <dl>
      <dt>{{ 'angel.Date' | translate }}</dt>
      <dd>{{ time() | day }}</dd>
      <dt>{{ 'angel.Time' | translate }}</dt>
      <dd>{{ time() | day: 'clock' }}</dd>
      <dt>{{ 'angel.Location' | translate }}</dt>
      <dd>{{ outlet() }}</dd>
      <dt>{{ 'angel.Price' | translate }}</dt>
      <dd class="figures">{{ price() | number: '1.0-0' }} <ui-gem /></dd>
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 3px 16px;
    }
    dd {
      font-weight: 600;
    }
  `,
})
export class SessionFacts {
  /**
   * Feeds two rows: the day pipe writes it once in its default form and once as 'clock'.
   */
  readonly time = input.required<number>();
  /** The outlet's name. */
  readonly outlet = input.required<string>();
  /** In K GEM. */
  readonly price = input.required<number>();
}
