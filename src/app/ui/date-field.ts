/*
 * Shows a day as text in a field that opens a date picker in a sheet. `value` goes into the sheet
 * as its starting day, and the day it closes with comes back into `value`. `shown` is derived from
 * that and from the current language, so it follows a change of either.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';
import { dayText } from '../core/texts/day';
import { Languages } from '../core/texts/languages';
import { SheetField } from './sheet-field';

/**
 * "yyyy-MM-dd" for the page, as the language writes it for the eye. It names a day, never a moment. A birth date, unless
 * there is an `earliest` day.
 */
@Component({
  selector: 'ui-date-field',
  imports: [SheetField, TranslatePipe],
  template: `
    <ui-sheet-field
      icon="calendar-outline"
      [label]="label()"
      [text]="shown()"
      [placeholder]="'ui.DD/MM/YYYY' | translate"
      [disabled]="disabled()"
      (choose)="choose()"
    />
  `,
})
export class DateField {
  private readonly languages = inject(Languages);
  private readonly sheets = inject(Sheets);

  readonly value = model('');
  readonly label = input('');
  readonly disabled = input(false);
  readonly earliest = input<string>();
  protected readonly shown = computed(() => {
    // Drops a time that may follow the day.
    const day = this.value().slice(0, 10);
    // With a time and no zone the text is read as local time. A bare day would be read as UTC and
    // show the day before to the west of it.
    return day && dayText(new Date(`${day}T00:00`), 'figures', this.languages.current());
  });

  constructor() {
    addIcons({ calendarOutline });
  }

  protected async choose(): Promise<void> {
    const earliest = this.earliest();
    // The picker is imported on demand, so its code need not load with the field. `||` lets an
    // empty value, too, fall through to the next start.
    const date = await this.sheets.open(() => import('./date-picker').then((m) => m.DatePicker), {
      heading: this.label(),
      value: this.value() || earliest || '2000-01-01',
      earliest,
    });
    // A sheet closed without a day leaves the value as it was.
    if (date) this.value.set(date);
  }
}
