import { Component, computed, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { Field } from './field';

/** A birth date: "yyyy-MM-dd" for the page, "dd/MM/yyyy" for the eye. It names a day, never a moment. */
@Component({
  selector: 'ui-date-field',
  imports: [Field, IonIcon],
  template: `
    <ui-field [label]="label()" [error]="error()">
      <button type="button" aria-haspopup="dialog" (click)="choose()">
        <span class="figures" [class.none]="!value()">{{ shown() }}</span>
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
  private readonly sheets = inject(ModalController);

  readonly value = model('');
  readonly label = input('');
  readonly error = input('');
  protected readonly shown = computed(
    () => this.value().slice(0, 10).split('-').reverse().join('/') || 'DD/MM/YYYY',
  );

  /** The picker may take its time to load: a second tap must not open another. */
  private open?: Promise<void>;

  constructor() {
    addIcons({ calendarOutline });
  }

  protected choose(): void {
    this.open ??= this.pick().finally(() => (this.open = undefined));
  }

  private async pick(): Promise<void> {
    const { DatePicker } = await import('./date-picker');
    const sheet = await this.sheets.create({
      component: DatePicker,
      componentProps: { heading: this.label(), value: this.value() || '2000-01-01' },
      cssClass: 'bottom-sheet',
    });
    await sheet.present();
    const { data: date } = await sheet.onDidDismiss<string>();
    if (date) this.value.set(date);
  }
}
