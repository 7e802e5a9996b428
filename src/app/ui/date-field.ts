import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';
import { dayText } from '../core/texts/day';
import { Languages } from '../core/texts/languages';
import { Field } from './field';

/**
 * "yyyy-MM-dd" for the page, as the language writes it for the eye. It names a day, never a moment. A birth date, unless
 * there is an `earliest` day.
 */
@Component({
  selector: 'ui-date-field',
  imports: [Field, IonIcon, TranslatePipe],
  template: `
    <ui-field [label]="label()">
      <button type="button" aria-haspopup="dialog" [disabled]="disabled()" (click)="choose()">
        <span class="figures" [class.none]="!value()">{{ shown() || ('ui.DD/MM/YYYY' | translate) }}</span>
        <ion-icon name="calendar-outline" aria-hidden="true" />
      </button>
    </ui-field>
  `,
  styles: `
    button {
      flex: 1;
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 52px;
      padding: 0 15px 0 16px;
      border-radius: inherit;
      outline: 0;
      font-size: 1.0625rem;
    }
    .none {
      color: var(--text-3);
    }
    ion-icon {
      font-size: 1.375rem;
      color: var(--text-2);
    }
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
    const day = this.value().slice(0, 10);
    return day && dayText(new Date(`${day}T00:00`), 'figures', this.languages.current());
  });

  constructor() {
    addIcons({ calendarOutline });
  }

  protected async choose(): Promise<void> {
    const earliest = this.earliest();
    const date = await this.sheets.open(() => import('./date-picker').then((m) => m.DatePicker), {
      heading: this.label(),
      value: this.value() || earliest || '2000-01-01',
      earliest,
    });
    if (date) this.value.set(date);
  }
}
