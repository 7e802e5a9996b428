/*
 * Shows picture, name and price of the gift it is handed, with a button that closes the sheet
 * again.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { Gem } from '../../ui/gem';

/** One gift, as big as the phone is wide. */
@Component({
  selector: 'app-gift-preview',
  imports: [DecimalPipe, Gem, TranslatePipe],
  template: `
    <div class="sheet">
      <img [src]="gift().thumbnail" alt="" />
      <h2>{{ gift().name }}</h2>
      <p class="figures"><ui-gem /> {{ gift().kc | number: '1.0-0' }}</p>
      <button type="button" class="quiet" (click)="close()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    img {
      width: 100%;
      aspect-ratio: 200 / 141;
    }
    p {
      font-size: 1.25rem;
      font-weight: 700;
    }
  `,
})
export class GiftPreview {
  /**
   * Required, so whoever opens the sheet must pass the gift under this very name; Angular throws
   * when the template reads a required input that was not set.
   */
  readonly gift = input.required<GiftItem>();
  protected readonly close = injectClose();
}
