import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { ModalController } from '@ionic/angular/modal-controller';
import { formatISO } from 'date-fns';

/** Wheels for day, month and year, since a birth date is many months away. Closes with "yyyy-MM-dd". */
@Component({
  selector: 'ui-date-picker',
  imports: [IonDatetime],
  template: `
    <div class="sheet">
      <h2>{{ heading() }}</h2>
      <ion-datetime
        presentation="date"
        size="cover"
        [preferWheel]="true"
        [locale]="locale"
        [max]="today"
        [value]="value()"
        (ionChange)="date.set($any($event).detail.value)"
      />
      <button type="button" class="spot" (click)="sheets.dismiss(date().slice(0, 10))">OK</button>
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
  protected readonly sheets = inject(ModalController);

  readonly heading = input('');
  readonly value = input('');
  protected readonly date = linkedSignal(() => this.value());
  protected readonly today = formatISO(new Date(), { representation: 'date' });
  /** Years as the field shows them, also where the calendar counts otherwise. */
  protected readonly locale = `${document.documentElement.lang}-u-ca-gregory`;
}
