/*
 * Shows one transfer as a full notice with heading, person, sum, remark and time, and reads such a
 * transfer from JSON text. `transferOf` turns any text into an object, so the pages can bind its
 * fields without checking for null. The component holds no state: the page around it supplies sign
 * and amount and reacts to `closed`.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DayPipe } from '../core/texts/day';
import { Gem } from '../ui/gem';
import { Picture } from '../ui/picture';
import { StageLight } from '../ui/stage-light';

/** What the backend writes of a transfer. */
export interface Transfer {
  /** The other one of the two. */
  name?: string;
  picture?: string;
  amount?: number;
  /** What reached the receiver. */
  amountgained?: number;
  remark?: string;
  date?: number;
}

/** An address can say anything. */
export function transferOf(record: string | undefined): Transfer {
  // Missing text becomes '', which `JSON.parse` rejects, so it ends in the catch as an empty
  // transfer just like malformed text.
  try {
    const transfer: unknown = JSON.parse(record ?? '');
    // "null" parses to a value whose type is also 'object', hence the second test; "5" yields {}
    // as well. The fields themselves are not checked.
    return typeof transfer === 'object' && transfer ? transfer : {};
  } catch {
    return {};
  }
}

/** A transfer that has arrived, as either side sees it. */
@Component({
  selector: 'app-transfer-notice',
  imports: [DayPipe, DecimalPipe, Gem, Picture, StageLight, TranslatePipe],
  template: `
    <ui-stage-light />
    <h1>{{ heading() | translate }}</h1>
    @if (amount() !== undefined) {
      <ui-picture [src]="transfer().picture" [name]="transfer().name" />
      <h2 class="two-lines">{{ transfer().name }}</h2>
      <p class="sum figures">{{ sign() }}{{ amount() | number: '1.0-1' }} <ui-gem /></p>
    } @else {
      <img src="assets/package/kgem.svg" alt="" />
    }
    <p class="remark">{{ transfer().remark }}</p>
    <button type="button" class="spot" (click)="closed.emit()">{{ 'transfer.ok' | translate }}</button>
    <p class="second small-text figures">{{ transfer().date | day: 'time' }}</p>
  `,
  styles: `
    :host {
      --size: 96px;
      position: relative;
      isolation: isolate;
      display: grid;
      justify-items: center;
      align-content: center;
      gap: 14px;
      min-height: 100%;
      padding: 40px var(--side) calc(24px + var(--ion-safe-area-bottom));
      text-align: center;
      text-wrap: balance;
    }
    ui-stage-light {
      z-index: -1;
    }
    img {
      width: 220px;
    }
    h1 {
      margin-bottom: 12px;
    }
    .sum {
      display: inline-flex;
      align-items: center;
      gap: 10px;
      font: 700 2.25rem var(--heading);
    }
    .remark {
      max-width: min(100%, 36ch);
      /* Half a line shows that there is more. */
      max-height: 8.5lh;
      overflow-y: auto;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    .spot {
      width: min(100%, 360px);
      margin-top: 20px;
    }
  `,
})
export class TransferNotice {
  readonly heading = input.required<string>();
  readonly sign = input('+');
  readonly transfer = input.required<Transfer>();
  /**
   * Separate from the transfer's own amount, since the page decides which figure counts. Undefined
   * replaces person and sum with a picture of a gem, while 0 is still shown as a sum.
   */
  readonly amount = input<number>();
  readonly closed = output();
}
