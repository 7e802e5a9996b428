/*
 * Lets a guest type a card in fields that the card vendor supplies, and pays for the purchase with
 * it. After the first render, three empty elements go to the vendor, and the card that comes back
 * is kept in a signal, which enables the button. A tap on it checks the card, then the receipt
 * where the vendor needs one, and leaves the payment to the card itself. The card is removed
 * together with the sheet.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Check } from '../../ui/check';
import { SheetHead } from '../../ui/sheet-head';
import { Checkout } from './checkout';
import { PaymentDesk } from './payment-desk';
import { Purchase } from './purchase';
import { ReceiptFields } from './receipt-fields';
import { StripeCards } from './stripe-card';
import { TapPayCards } from './tappay-card';
import { TypedCard } from './typed-card';

/** Where a card is typed. */
@Component({
  selector: 'app-card-sheet',
  imports: [Check, ReceiptFields, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'packagedetails2.payinfo' | translate" (closed)="close()" />
      <div>
        <span class="label">{{ 'packagedetails2.cardinfo' | translate }}</span>
        <div class="card" [attr.aria-busy]="!card()">
          <div #number class="wide"></div>
          <div #expiry></div>
          <div #code></div>
        </div>
      </div>
      @if (withReceipt() && purchase().receipt; as receipt) {
        <div>
          <h3>{{ 'packagedetails2.additional info' | translate }}</h3>
          <p class="second small-text">* {{ 'packagedetails2.for receipt' | translate }}</p>
        </div>
        <app-receipt-fields [receipt]="receipt" [disabled]="busy()" />
      }
      @if (vendor() === 'stripe') {
        <ui-check [(value)]="save">{{ 'packagedetails2.save' | translate }}</ui-check>
      } @else if (keepsCards()) {
        <ui-check [value]="savesCard()" (valueChange)="saveCard($event)">
          {{ 'packagedetails2.Save Card' | translate }}<br />
          <small>{{ 'packagedetails2.Save this card for easier reloads in future.' | translate }}</small>
        </ui-check>
      }
      <button type="button" class="spot" [disabled]="!card()" [attr.aria-busy]="busy()" (click)="pay()">
        {{ 'packagedetails2.confirm' | translate }} · <span class="figures">{{ purchase().price }}</span>
      </button>
    </div>
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 1px;
      border: 1px solid var(--frame);
      border-radius: var(--corner-s);
      background: var(--line);
      overflow: hidden;
    }
    .card > div {
      min-height: 54px;
      padding: 16px;
      background: var(--raised);
    }
    .wide {
      grid-column: 1 / -1;
    }
    h3 {
      font-size: 1rem;
    }
  `,
})
export class CardSheet {
  private readonly checkout = inject(Checkout);
  private readonly destroyRef = inject(DestroyRef);
  private readonly desk = inject(PaymentDesk);
  private readonly dialogs = inject(Dialogs);
  private readonly isChina = inject(Edition).is('china');
  /**
   * Both are injected up front, since inject() works only during construction, while the vendor is
   * a required input that cannot be read until later.
   */
  private readonly vendors = { stripe: inject(StripeCards), line_credit: inject(TapPayCards) };

  readonly vendor = input.required<'stripe' | 'line_credit'>();
  readonly purchase = input.required<Purchase>();
  readonly close = injectClose();

  /**
   * Undefined until the vendor's fields have loaded; until then the button stays disabled and the
   * frame is marked as busy.
   */
  protected readonly card = signal<TypedCard | undefined>(undefined);
  protected readonly busy = this.desk.busy;
  private readonly inShop = computed(() => this.purchase().caller === 'shop' && !this.isChina);
  /**
   * Starts ticked in the shop outside China and unticked elsewhere. The guest can change it, but a
   * change of inShop would set it back to that default.
   */
  protected readonly save = linkedSignal(() => this.inShop());
  /**
   * This tick lives in the purchase's receipt and not in the sheet, so whatever reads the receipt
   * for the payment finds it there.
   */
  protected readonly savesCard = computed(() => !!this.purchase().receipt?.().savecard);
  /** The shop itself has asked for the address, where one is needed. */
  protected readonly withReceipt = computed(() => this.vendor() === 'line_credit' && !this.inShop());
  /**
   * Without a receipt there is nowhere to store the tick, so it is not offered. In the shop
   * outside China the gateway for kept cards must be selected as well: a value of 0 hides the tick
   * there, but not for a deal.
   */
  protected readonly keepsCards = computed(() => {
    const { gateways, receipt } = this.purchase();
    return !!receipt && (!this.inShop() || !!gateways['line_credittoken']?.selected);
  });

  private readonly number = viewChild.required<ElementRef<HTMLElement>>('number');
  private readonly expiry = viewChild.required<ElementRef<HTMLElement>>('expiry');
  private readonly code = viewChild.required<ElementRef<HTMLElement>>('code');

  constructor() {
    // The three elements exist only after the first render, and the inputs are set by then.
    afterNextRender(() => void this.show());
    // Covers a card that has already loaded; one that arrives later is removed in show().
    this.destroyRef.onDestroy(() => this.card()?.remove());
  }

  protected saveCard(savecard: boolean): void {
    // The copy keeps the address that has been typed, and as a new object it makes the signal
    // notify its readers.
    this.purchase().receipt?.update((receipt) => ({ ...receipt, savecard }));
  }

  protected readonly pay = oneAtATime(async () => {
    const card = this.card();
    // True for a card that is not there yet as well as for one with gaps.
    if (!card?.complete()) {
      await this.dialogs.message({ icon: 'error', title: 'swal.Please fill in all card information' });
    } else if (this.vendor() === 'stripe' || this.checkout.hasReceipt(this.purchase())) {
      await card.pay(this.purchase(), this.save(), () => void this.close());
    }
  });

  private async show(): Promise<void> {
    const fields = {
      number: this.number().nativeElement,
      expiry: this.expiry().nativeElement,
      code: this.code().nativeElement,
    };
    try {
      const card = await this.vendors[this.vendor()].type(fields);
      // The sheet can go away while the fields load. Its destroy callback has then already run and
      // found no card, so this one would otherwise stay behind.
      if (this.destroyRef.destroyed) card.remove();
      else this.card.set(card);
    } catch (error) {
      console.warn('The card fields did not load.', error);
      // Whoever has put the sheet away by then wants to hear no more of it.
      if (this.destroyRef.destroyed) return;
      await this.close();
      await this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    }
  }
}
