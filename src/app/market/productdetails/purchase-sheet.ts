/*
 * Shows the product held by the injected ProductPurchase with its price, the current balance and
 * what would remain, and lets the guest confirm. The template picks the labels by the product's
 * kind of points and pairs each one with the entry of sums in the same row. Confirming is left to
 * ProductPurchase, whose result decides whether the sheet closes and with which value. Without a
 * product nothing but the heading is drawn.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { oneAtATime } from '../../core/one-at-a-time';
import { injectClose } from '../../core/overlays/sheets';
import { PointsPrice } from '../../shared/market/points-price';
import { SheetHead } from '../../ui/sheet-head';
import { ProductPurchase } from './product-purchase';

/**
 * The keys are the values of product.points. Each list keeps the order of sums, balance,
 * deduction, remainder, because the template matches them by row and puts the minus sign before
 * row 1.
 */
const labels = {
  kpoint: ['singearn.Current Balance', 'singearn.K Point Deduction', 'singearn.KP Total'],
  hpoint: ['productdetails.Current HP', 'productdetails.HP Deduction', 'productdetails.HP Total'],
};

/** What a product costs and what is left then, before it is bought. */
@Component({
  selector: 'app-purchase-sheet',
  imports: [DecimalPipe, PointsPrice, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'singearn.Checkout' | translate" (closed)="close()" />
      @if (purchase.product(); as product) {
        <div>
          <span class="label">{{ 'productdetails.Redemption Item' | translate }}</span>
          <article>
            <img [src]="product.picture" alt="" />
            <strong class="two-lines">{{ product.title }}</strong>
            <span class="second">x1</span>
            <app-points-price [amount]="product.toPay" [points]="product.points" />
          </article>
        </div>
        <dl>
          @for (label of labels[product.points]; track label; let row = $index) {
            <dt>{{ label | translate: names() }}</dt>
            <dd class="figures">{{ row === 1 ? '- ' : '' }}{{ sums()[row] | number: '1.0-3' }}</dd>
          }
        </dl>
        <button type="button" class="spot" (click)="confirm()">{{ 'singearn.Confirm' | translate }}</button>
      }
    </div>
  `,
  styles: `
    article {
      display: grid;
      grid-template-columns: 64px minmax(0, 1fr) auto;
      gap: 0 14px;
      align-items: center;
      padding: 12px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    img {
      grid-row: 1 / 3;
      width: 64px;
      height: 64px;
      border-radius: var(--corner-s);
      object-fit: cover;
    }
    strong {
      grid-column: 2 / -1;
    }
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 10px 0;
    }
    dd {
      text-align: end;
    }
    :is(dt, dd):nth-last-of-type(1) {
      padding-top: 10px;
      border-top: 1px solid var(--line);
      font-weight: 700;
      color: var(--text);
    }
  `,
})
export class PurchaseSheet {
  protected readonly purchase = inject(ProductPurchase);
  private readonly edition = inject(Edition);
  readonly close = injectClose<'bought' | 'lost'>();
  protected readonly labels = labels;

  /** China's country names its own points. */
  protected readonly names = computed(() => {
    // Outside China this is undefined, so both names fall back to the fixed ones. In China each
    // name falls back by itself when the country leaves it out.
    const own = this.edition.is('china') ? this.edition.store.countrySettings.signal().currency : undefined;
    return { kpoint: own?.kpoint ?? 'K POINT', hpoint: own?.hpoint ?? 'HONOR POINT' };
  });
  protected readonly sums = computed(() => {
    const balance = this.purchase.balance();
    // Without a product the price counts as 0, which keeps the sums numeric.
    const price = this.purchase.product()?.toPay ?? 0;
    // A balance of 500 and a price of 120 give 500, 120 and 380. The price stays positive here, as
    // the template writes its minus sign.
    return [balance, price, balance - price];
  });

  protected readonly confirm = oneAtATime(async () => {
    const result = await this.purchase.confirm();
    // After 'open' the sheet stays for another try; 'bought' and 'lost' are handed to whoever
    // opened it.
    if (result !== 'open') await this.close(result);
  });
}
