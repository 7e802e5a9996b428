/*
 * Shows the guest's picture and name, the sum paid and its time, with two ways to close. Name,
 * picture and currency are read from the current guest, the sum and the time from the payout that
 * the opener passes in.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { wholeMoney } from '../../core/texts/figures';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';

/**
 * Both may be missing: Payouts passes an empty object when the reply carries no data.
 */
export interface Payout {
  amount?: number;
  date?: number;
}

/** What a singer has just been paid, to show around. */
@Component({
  selector: 'app-payout-receipt',
  imports: [DayPipe, Picture, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'singearn.sing' | translate" (closed)="close()" />
      <div class="receipt">
        <ui-picture [src]="guest.user().picture" [name]="guest.user().name" />
        <strong>{{ guest.user().name }}</strong>
        <p class="second">{{ 'singearn.Successfully cash out' | translate }}</p>
        <strong class="sum figures">
          +{{ wholeMoney(payout().amount, guest.country().displayCurrency || 'RM') }}
        </strong>
        <p class="second small-text">{{ payout().date | day: 'time' }}</p>
      </div>
      <button type="button" class="quiet" (click)="close()">{{ 'ui.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .receipt {
      display: grid;
      justify-items: center;
      gap: 8px;
      text-align: center;
    }
    ui-picture {
      width: 88px;
      height: 88px;
    }
    .sum {
      font: 700 2.5rem var(--heading);
      color: var(--done);
    }
  `,
})
export class PayoutReceipt {
  protected readonly guest = inject(Guest);
  readonly close = injectClose();
  /**
   * The empty default keeps the template from reading amount off undefined. When displayCurrency
   * is empty, the sum is shown with RM.
   */
  readonly payout = input<Payout>({});
  /**
   * A template sees only the members of its class, so the imported function is put on it.
   */
  protected readonly wholeMoney = wholeMoney;
}
