/*
 * Sells one package in a sheet and lets the guest pick one of its additions. The pick lives in the
 * basket, not here: the sheet reads it back as a place in this package's list and writes a new one
 * there, so the two cannot drift apart. Purchase, gem total and honour figure are all computed
 * from that place and follow whenever the goods or the basket change.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { moneyText } from '../../core/texts/figures';
import { countryGemName } from '../../shared/payments/gems';
import { Goods, choiceOf, gemsWith, placeInList, purchaseOf } from '../../shared/payments/goods';
import { MethodList } from '../../shared/payments/method-list';
import { PaymentDesk } from '../../shared/payments/payment-desk';
import { ReceiptFields } from '../../shared/payments/receipt-fields';
import { RewardTiles } from '../reward-tiles';
import { WalletButtons } from '../../shared/payments/wallet-buttons';
import { Terms } from '../../shared/terms/terms';
import { Field } from '../../ui/field';
import { Gem } from '../../ui/gem';
import { SheetHead } from '../../ui/sheet-head';
import { Basket } from './basket';

/** One package, all that belongs to it, and the ways to pay for it. Closes with true when a saved card has paid. */
@Component({
  selector: 'app-payment-sheet',
  imports: [
    DecimalPipe,
    Field,
    Gem,
    IonContent,
    MethodList,
    ReceiptFields,
    RewardTiles,
    SheetHead,
    TranslatePipe,
    WalletButtons,
  ],
  templateUrl: './payment-sheet.html',
  styleUrl: './payment-sheet.css',
})
export class PaymentSheet {
  protected readonly basket = inject(Basket);
  protected readonly busy = inject(PaymentDesk).busy;
  protected readonly isChina = inject(Edition).is('china');
  private readonly terms = inject(Terms);

  readonly goods = input.required<Goods>();
  readonly close = injectClose<true>();

  protected readonly user = inject(Guest).user;
  protected readonly unit = countryGemName();
  /**
   * The basket holds a choice, not an index. placeInList turns it into a place within the present
   * goods, and choose() goes the other way with choiceOf.
   */
  protected readonly chosen = computed(() => placeInList(this.goods(), this.basket.addition()));
  /**
   * Referral and receipt are handed on as the basket holds them; only goods and place are read
   * here.
   */
  protected readonly purchase = computed(() =>
    purchaseOf(this.goods(), {
      caller: 'shop',
      addition: this.chosen(),
      referral: this.basket.referral,
      receipt: this.basket.receipt,
    }),
  );
  protected readonly total = computed(() => gemsWith(this.goods(), this.chosen()));
  /**
   * A place without an addition, or an addition without an extra amount, counts as 0.
   */
  protected readonly honour = computed(() => this.goods().additions[this.chosen()]?.additional ?? 0);

  /**
   * Sets only the basket; chosen and all that hangs on it follow by themselves.
   */
  protected choose(place: number): void {
    this.basket.addition.set(choiceOf(this.goods(), place));
  }

  /**
   * Amounts are in hundredths: 1250 reaches moneyText as 12.5. A missing amount is shown as 0.
   */
  protected money(amount = 0): string {
    return moneyText(amount / 100, this.goods().currency);
  }

  protected readTerms(): void {
    void this.terms.open(this.isChina ? 'refundpolicy' : 'refund');
  }
}
