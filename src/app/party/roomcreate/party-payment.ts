/*
 * Shows the payment methods for a party's package in a sheet, backed by a stand-alone checkout
 * that takes no money. The component provides `PartyCheckout` under the `Checkout` token, so
 * whatever injects `Checkout` below it gets this one. Its card path asks for consent and then
 * joins the other path, `payBy`, which ends in a notice.
 */
import { Component, inject, input } from '@angular/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Checkout } from '../../shared/payments/checkout';
import { MethodList } from '../../shared/payments/method-list';
import { Purchase } from '../../shared/payments/purchase';
import { SavedCards } from '../../shared/payments/saved-cards';
import { Terms } from '../../shared/terms/terms';
import { SheetHead } from '../../ui/sheet-head';
import { TranslatePipe } from '@ngx-translate/core';

/** Parties cannot be paid for yet: the guest is told so, and nothing is charged. */
class PartyCheckout implements Pick<Checkout, 'payBy' | 'payWithCard'> {
  private readonly dialogs = inject(Dialogs);

  /**
   * Resolves to false whether the guest agrees or not, since no payment has been made in either
   * case.
   */
  async payWithCard(): Promise<boolean> {
    const agreed = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirm payment',
      text: 'swal.Transaction will be deducted from your card',
      yes: 'swal.Pay',
    });
    if (agreed) await this.payBy();
    return false;
  }

  async payBy(): Promise<void> {
    // The cover stays for at least 600 milliseconds and is lifted before the notice opens.
    const uncover = this.dialogs.load('swal.Please wait');
    await new Promise((resolve) => setTimeout(resolve, 600));
    await uncover();
    // Not awaited, so `payBy` finishes while the notice may still be open.
    void this.dialogs.message({ title: 'swal.Coming Soon' });
  }
}

/** How the guest wants to pay for the package of a party. */
@Component({
  selector: 'app-party-payment',
  imports: [MethodList, TranslatePipe, SheetHead],
  providers: [SavedCards, { provide: Checkout, useClass: PartyCheckout }],
  template: `
    <div class="sheet">
      <ui-sheet-head heading="支付方式 Payment Method" (closed)="close()" />
      <app-method-list [purchase]="purchase()" [groups]="4" />
      <p class="second small-text">
        {{ "party.By purchasing package, I've agreed to the" | translate }}
        <button type="button" (click)="terms.open('refundpolicy')">
          {{ 'party.Terms and Conditions' | translate }}
        </button>
      </p>
    </div>
  `,
  styles: `
    p button {
      padding-block: 6px;
      text-decoration: underline;
      text-underline-offset: 0.2em;
      color: var(--accent);
    }
  `,
})
export class PartyPayment {
  protected readonly terms = inject(Terms);
  readonly close = injectClose();
  /**
   * Built by the page that opens the sheet, and passed on unchanged to the method list.
   */
  readonly purchase = input.required<Purchase>();
}
