/*
 * Lays out the end of a checkout: the price, receipt fields while details are missing, wallet
 * buttons, the list of methods and a link to the terms. It takes no payment itself but passes the
 * purchase to its children and sends on `paid` from the method list. SavedCards is provided here,
 * so each instance of the component has its own, shared with what stands inside it.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Terms } from '../terms/terms';
import { MethodList } from './method-list';
import { PaymentDesk } from './payment-desk';
import { Purchase } from './purchase';
import { ReceiptFields } from './receipt-fields';
import { SavedCards } from './saved-cards';
import { WalletButtons } from './wallet-buttons';

/** The foot of every checkout outside the shop: what is charged, the ways to pay it, and on which terms. */
@Component({
  selector: 'app-ways-to-pay',
  imports: [MethodList, ReceiptFields, TranslatePipe, WalletButtons],
  providers: [SavedCards],
  template: `
    <p class="total">
      {{ 'new_package.Total payment' | translate }}
      <strong class="figures" data-total>{{ purchase().price }}</strong>
    </p>
    @if (missesReceipt() && purchase().receipt; as receipt) {
      <app-receipt-fields [receipt]="receipt" [disabled]="busy()" />
    }
    <h3>{{ 'packagedetails2.Select a payment method' | translate }}</h3>
    <app-wallet-buttons [purchase]="purchase()" />
    <app-method-list tiles [purchase]="purchase()" [groups]="groups()" (paid)="paid.emit()" />
    <p class="second small-text">
      {{ 'packagedetails2.tnc' | translate }}
      <button type="button" (click)="readTerms()">{{ 'packagedetails2.tnc2' | translate }}</button>
    </p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
    .total {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 4px 12px;
    }
    strong {
      font: 700 1.5rem/1.2 var(--heading);
    }
    h3 {
      font-size: 1rem;
    }
    button {
      display: inline;
      padding-block: 12px;
      margin-block: -12px;
      color: var(--accent);
      text-align: start;
    }
  `,
})
export class WaysToPay {
  private readonly isChina = inject(Edition).is('china');
  private readonly terms = inject(Terms);
  /**
   * The desk's own signal, not a copy: it locks the receipt fields for as long as the desk says it
   * is busy.
   */
  protected readonly busy = inject(PaymentDesk).busy;

  readonly purchase = input.required<Purchase>();
  /** A saved card has paid: there is nothing more to do here. */
  readonly paid = output();

  /**
   * A sheet passes 4 to the method list, and any other caller, such as 'membership', passes 2.
   */
  protected readonly groups = computed(() => (this.purchase().caller === 'sheet' ? 4 : 2));
  /**
   * `receipt` is optional and is itself a function to be called, so a purchase without one gives
   * undefined and then false. Since `missing` is read inside the computed, the fields leave the
   * page once nothing is missing.
   */
  protected readonly missesReceipt = computed(() => !!this.purchase().receipt?.().missing);

  /**
   * The editions keep their terms under different names: 'policy' for China, 'use' for the other.
   */
  protected readTerms(): void {
    void this.terms.open(this.isChina ? 'policy' : 'use');
  }
}
