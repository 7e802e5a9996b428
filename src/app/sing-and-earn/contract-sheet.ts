/*
 * Shows the country's contract for reading only: no personal data is filled in, and closing brings
 * no value back. The text is a signal, so it follows a change of country or language while the
 * sheet is open.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../core/overlays/sheets';
import { FormattedText } from '../ui/formatted-text';
import { SheetHead } from '../ui/sheet-head';
import { countryContract } from './contract';

/** What a singer agrees to. */
@Component({
  selector: 'app-contract-sheet',
  imports: [FormattedText, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'apply-form2.Contract' | translate" (closed)="close()" />
      <ui-formatted-text [html]="text()" />
    </div>
  `,
})
export class ContractSheet {
  readonly close = injectClose();
  protected readonly text = countryContract();
}
