/*
 * Shows the name of a bank and opens the picker when tapped. It does not keep the choice itself:
 * the picked entry goes out through chosen, and the name shown changes only when the parent hands
 * in a new one.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';
import { BankListEntry } from '../core/records/settings';
import { SheetField } from '../ui/sheet-field';

/** The guest's bank, from the list of the country. */
@Component({
  selector: 'app-bank-field',
  imports: [SheetField, TranslatePipe],
  template: `
    <ui-sheet-field
      icon="chevron-down"
      [label]="'apply-form.bank_name' | translate"
      [text]="name()"
      [placeholder]="'apply-form.Choose your bank' | translate"
      (choose)="choose()"
    />
  `,
})
export class BankField {
  private readonly sheets = inject(Sheets);
  readonly name = input('');
  readonly chosen = output<BankListEntry>();

  constructor() {
    addIcons({ chevronDown });
  }

  protected async choose(): Promise<void> {
    // The dynamic import keeps the picker out of the form's own code until it is needed.
    const picker = () => import('./bank-picker').then((m) => m.BankPicker);
    const bank = await this.sheets.open(picker);
    // A sheet closed without a choice gives no bank, and the earlier one stays.
    if (bank) this.chosen.emit(bank);
  }
}
