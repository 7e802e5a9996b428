/*
 * Draws an input for a phone number with a button for its calling code, and keeps what is typed to
 * digits. The number lives in the `value` model, which the page can bind both ways, while the code
 * lives in the page's `CallingCode`, so field and page read the same one. Pressing the button
 * opens the picker as a sheet, and its result goes back into `CallingCode`.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { Sheets } from '../../core/overlays/sheets';
import { Field } from '../../ui/field';
import { CallingCode } from './calling-code';

/** A phone number with its calling code, which the page provides as `CallingCode`, and buttons of the page's own. */
@Component({
  selector: 'app-phone-field',
  imports: [Field, IonIcon, TranslatePipe],
  template: `
    <ui-field [label]="label()" [error]="error()">
      <input
        [type]="keyboard()"
        [autocomplete]="autocomplete()"
        autocapitalize="off"
        spellcheck="false"
        [placeholder]="placeholder()"
        [value]="value()"
        [disabled]="disabled()"
        (input)="type($any($event.target))"
      />
      @if (withCode()) {
        <button
          type="button"
          [attr.aria-label]="('login2.Choose your country' | translate) + ' ' + callingCode.code()"
          [disabled]="disabled()"
          (click)="chooseCode()"
        >
          <span class="figures">{{ callingCode.code() }}</span>
          <ion-icon name="chevron-down" aria-hidden="true" />
        </button>
      }
      <ng-content />
    </ui-field>
  `,
  styles: `
    /* Behind the input for the label's sake, before it for the eye. */
    button {
      order: -1;
      display: inline-flex;
      align-items: center;
      gap: 6px;
      min-height: var(--touch);
      margin-left: 4px;
      padding-inline: 12px;
      border-right: 1px solid var(--line);
      font-weight: 600;
    }
    ion-icon {
      font-size: 0.875rem;
      color: var(--text-2);
    }
    /* Whole on a small phone, too. */
    @media (max-width: 359px) {
      input::placeholder {
        font-size: 0.8125rem;
      }
    }
  `,
})
export class PhoneField {
  private readonly sheets = inject(Sheets);
  /**
   * Has no root provider: a page that shows this field must list `CallingCode` among its own
   * providers, or the injection fails.
   */
  protected readonly callingCode = inject(CallingCode);

  readonly value = model('');
  readonly label = input('');
  readonly error = input('');
  readonly placeholder = input('');
  readonly disabled = input(false);
  /** Off while the field holds an e-mail address. */
  readonly withCode = input(true);
  /**
   * 'text' also switches off the cleaning in `type`, which an e-mail address would not survive.
   */
  readonly keyboard = input<'tel' | 'text'>('tel');
  readonly autocomplete = input<AutoFill>('tel-national');
  /** The calling codes to choose from, where not every country's will do. */
  readonly codes = input<readonly string[]>();

  constructor() {
    addIcons({ chevronDown });
  }

  protected async chooseCode(): Promise<void> {
    // Imported when the button is pressed, so the picker and its list stay out of what the page
    // loads first.
    const picker = () => import('./calling-code-picker').then((m) => m.CallingCodePicker);
    const code = await this.sheets.open(picker, { codes: this.codes() }, { size: 'page' });
    // Closing the sheet without a choice gives no code, and the former one stays.
    if (code) this.callingCode.pick(code);
  }

  /** A number is digits, and the "+" of a calling code, whatever else is typed or pasted. */
  protected type(field: HTMLInputElement): void {
    // Drops every character that is not a digit, except a "+" at the very start: " +60 12-345"
    // becomes "+6012345", and "012+3" becomes "0123". Leading spaces go first, or the "+" behind
    // them would not be at the start. The input itself is rewritten because the binding may not do
    // it: with "12" typed on to "12a", the model stays "12", nothing changes for Angular, and the
    // letter would remain on screen.
    if (this.keyboard() === 'tel') field.value = field.value.trimStart().replace(/(?!^\+)\D/g, '');
    this.value.set(field.value);
  }
}
