/*
 * Edits the address and the company's number of a receipt that the page owns. The page hands in
 * the signal itself, so what is typed lands there at once and the inputs show it again. A new
 * moment in its "missing" field leads the guest to the empty address.
 */
import {
  Component,
  ElementRef,
  WritableSignal,
  afterRenderEffect,
  computed,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Field } from '../../ui/field';
import { Receipt } from './purchase';

/** Where an electronic receipt goes, and for which company. */
@Component({
  selector: 'app-receipt-fields',
  imports: [Field, TranslatePipe],
  template: `
    <ui-field [label]="('new_package.E-Receipt' | translate) + ' *'">
      <input
        #email
        type="email"
        autocomplete="email"
        autocapitalize="off"
        [placeholder]="'new_package.Email address' | translate"
        [value]="receipt()().email"
        [disabled]="disabled()"
        (input)="change({ email: $any($event.target).value })"
      />
    </ui-field>
    <ui-field [label]="'new_package.Company ID' | translate">
      <input
        autocomplete="off"
        [value]="receipt()().code"
        [disabled]="disabled()"
        (input)="change({ code: $any($event.target).value })"
      />
    </ui-field>
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
  `,
})
export class ReceiptFields {
  readonly receipt = input.required<WritableSignal<Receipt>>();
  readonly disabled = input(false);
  private readonly email = viewChild.required<ElementRef<HTMLElement>>('email');
  /**
   * Typing replaces the whole receipt but leaves this moment the same, so the effect below does
   * not run at each letter.
   */
  private readonly missing = computed(() => this.receipt()().missing);

  constructor() {
    // The way to pay that needs the address may stand far below it.
    afterRenderEffect(() => {
      // Read untracked: otherwise, after a miss, typing an address and clearing it again would set
      // off another scroll.
      if (!this.missing() || untracked(this.receipt()).email) return;
      const { nativeElement } = this.email();
      // Focusing would make the page jump; the smooth scroll does the moving.
      nativeElement.focus({ preventScroll: true });
      nativeElement.scrollIntoView({ block: 'center', behavior: 'smooth' });
    });
  }

  protected change(typed: Partial<Receipt>): void {
    this.receipt().update((receipt) => ({ ...receipt, ...typed }));
  }
}
