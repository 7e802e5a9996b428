/*
 * Holds the day the wheels stand at until the button hands it over. Turning a wheel only writes
 * `date`; the button closes the sheet with its first ten characters, which cuts off a time, while
 * the head closes it with nothing, so the caller can tell the two apart.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { TranslatePipe } from '@ngx-translate/core';
import { formatISO } from 'date-fns';
import { injectClose } from '../core/overlays/sheets';
import { SheetHead } from './sheet-head';

/** Wheels for day, month and year, since a birth date is many months away. Closes with "yyyy-MM-dd". */
@Component({
  selector: 'ui-date-picker',
  imports: [IonDatetime, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="heading()" (closed)="close()" />
      <ion-datetime
        presentation="date"
        size="cover"
        [preferWheel]="true"
        [locale]="locale"
        [min]="earliest()"
        [max]="earliest() ? undefined : today"
        [value]="value()"
        (ionChange)="date.set($any($event).detail.value)"
      />
      <button type="button" class="spot" (click)="close(date().slice(0, 10))">
        {{ 'swal.OK' | translate }}
      </button>
    </div>
  `,
  styles: `
    ion-datetime {
      --background: transparent;
      --wheel-highlight-background: var(--raised);
      --wheel-highlight-border-radius: var(--corner-s);
      --wheel-fade-background-rgb: 21, 17, 31;
    }
  `,
})
export class DatePicker {
  readonly close = injectClose<string>();

  readonly heading = input('');
  readonly value = input('');
  /**
   * Decides both ends: with it, days run from there with no upper limit; without it, they stop at
   * today.
   */
  readonly earliest = input<string>();
  /**
   * Starts as `value`, so pressing the button without turning a wheel returns the day that was
   * handed in.
   */
  protected readonly date = linkedSignal(() => this.value());
  /**
   * The day by the device's own zone, taken once when the picker is made.
   */
  protected readonly today = formatISO(new Date(), { representation: 'date' });
  /** Years as the field shows them, also where the calendar counts otherwise. */
  protected readonly locale = `${document.documentElement.lang}-u-ca-gregory`;
}
