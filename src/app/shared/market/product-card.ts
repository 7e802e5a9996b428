/*
 * Draws one product inside a native button, so focus, keyboard and click come from the element
 * itself. The record arrives through the selector's own attribute, and the name is projected as
 * content by the parent. A discount of 0 draws no badge, and a missing price hides the price with
 * its coin. Being sold out changes the look and adds a label but does not disable the button: the
 * click still reaches the parent, which can then tell the guest why.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PointsPrice } from './points-price';
import { ShelfProduct } from './product';

/** A product on the shelf. Its content is the name. */
@Component({
  selector: 'button[appProductCard]',
  imports: [DecimalPipe, PointsPrice, TranslatePipe],
  template: `
    <span class="picture">
      <img [src]="product().picture" alt="" loading="lazy" decoding="async" />
      @if (product().discount) {
        <b class="off">{{ product().discount }}% OFF</b>
      }
      @if (product().soldOut) {
        <b class="gone">{{ 'marketplace.Sold out' | translate }}</b>
      }
    </span>
    <span class="title two-lines"><ng-content /></span>
    <span class="price">
      <app-points-price [amount]="product().price" [points]="product().points" />
      @if (product().before; as before) {
        <s aria-hidden="true" class="small-text figures">{{ before | number: '1.0-3' }}</s>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: start;
      gap: 6px;
      min-width: 0;
      padding-bottom: 14px;
      border-radius: var(--corner-m);
      overflow: hidden;
      background: var(--card);
      text-align: start;
      transition: scale var(--quick);
    }
    :host(:active) {
      scale: 0.97;
    }
    .picture {
      position: relative;
      width: 100%;
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      object-fit: cover;
      background: var(--raised);
    }
    :host(.sold-out) img {
      filter: grayscale(1);
      opacity: 0.6;
    }
    .off,
    .gone {
      position: absolute;
      padding: 3px 9px;
      border-radius: 999px;
      font-size: 0.75rem;
    }
    .off {
      top: 10px;
      left: 10px;
      background: var(--spotlight);
      color: var(--on-spot);
    }
    .gone {
      right: 10px;
      bottom: 10px;
      background: var(--room);
    }
    .title,
    .price {
      margin-inline: 12px;
    }
    s {
      margin-left: 6px;
      color: var(--text-3);
    }
    .title {
      flex: 1;
      font-weight: 600;
    }
  `,
  host: { type: 'button', '[class.sold-out]': 'product().soldOut' },
})
export class ProductCard {
  /**
   * The alias lets one attribute both select the component and carry the product. The card draws
   * price large and before struck through, and calculates neither; shelfProduct sets no before.
   */
  readonly product = input.required<ShelfProduct>({ alias: 'appProductCard' });
}
