import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';
import { BankListEntry } from '../core/records/settings';
import { Field } from '../ui/field';

/** The guest's bank, from the list of the country. */
@Component({
  selector: 'app-bank-field',
  imports: [Field, IonIcon, TranslatePipe],
  template: `
    <ui-field [label]="'apply-form.bank_name' | translate" [error]="error()">
      <button type="button" aria-haspopup="dialog" (click)="choose()">
        <span [class.none]="!name()">{{ name() || ('apply-form.Choose your bank' | translate) }}</span>
        <ion-icon name="chevron-down" aria-hidden="true" />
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
      font-size: 1.0625rem;
      text-align: start;
    }
    .none {
      color: var(--text-3);
    }
  `,
})
export class BankField {
  private readonly sheets = inject(Sheets);
  readonly name = input('');
  readonly error = input('');
  readonly chosen = output<BankListEntry>();

  constructor() {
    addIcons({ chevronDown });
  }

  protected async choose(): Promise<void> {
    const picker = () => import('./bank-picker').then((m) => m.BankPicker);
    const bank = await this.sheets.open(picker);
    if (bank) this.chosen.emit(bank);
  }
}
