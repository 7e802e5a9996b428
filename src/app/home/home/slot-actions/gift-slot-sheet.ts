/*
 * Shows how many gift slots the guest holds and a bar for the way to the next, with the figures
 * read from the injected GiftSlots signals. While usable() holds, the sheet offers two ways to
 * book; otherwise it asks for more gifts and leaves just the button that closes. Nothing is booked
 * here: each button ends the sheet through close, and whoever opened it acts on the answer.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../../core/overlays/sheets';
import { EmblemIcon } from '../../../shared/outlet/emblem-icon';
import { emblemOf } from '../../../shared/outlet/emblems';
import { GiftSlots } from '../floating/gift-slots';

/** The gift slots that the guest holds, and how far it is to the next. Closes with who shall sing: "self" or "others". */
@Component({
  selector: 'app-gift-slot-sheet',
  imports: [DecimalPipe, EmblemIcon, TranslatePipe],
  template: `
    <div class="sheet">
      <div class="held">
        <app-emblem-icon [emblem]="emblem" />
        @if (slots.usable()) {
          <strong class="figures">×{{ slots.quantity() }}</strong>
        }
      </div>
      @if (slots.usable()) {
        <h2>{{ 'home2.How would you like to use G Slot?' | translate }}</h2>
        <p class="second">{{ 'home2.G Slot will be expired in 24 hours' | translate }}</p>
      } @else {
        <h2>{{ 'home2.Send more gift to unlock G Slot!' | translate }}</h2>
      }
      <div class="way">
        <i aria-hidden="true"><b [style.scale]="slots.gathered() / slots.limit() + ' 1'"></b></i>
        <span class="small-text">
          <strong class="figures">{{ slots.gathered() | number: digits() }}</strong>
          <span class="second figures">
            {{ slots.limit() - slots.gathered() | number: digits() }}&nbsp;{{
              'home2.more to earn another G Slot' | translate
            }}
          </span>
        </span>
      </div>
      @if (slots.usable()) {
        <button type="button" class="spot" (click)="close('self')">
          {{ 'home2.Book for myself' | translate }}
        </button>
        <button type="button" class="quiet" (click)="close('others')">
          {{ 'home2.Book for others' | translate }}
        </button>
      }
      <button type="button" class="link" (click)="close()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    .held {
      --size: 76px;
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 12px;
      font: 700 1.75rem var(--heading);
    }
    .way {
      display: grid;
      gap: 10px;
      padding: 18px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    .way > span {
      display: flex;
      justify-content: space-between;
      gap: 12px;
      text-align: end;
    }
    i {
      height: 8px;
      border-radius: 4px;
      overflow: hidden;
      background: var(--line);
    }
    i b {
      display: block;
      height: 100%;
      background: linear-gradient(90deg, #d3b9ff, #9a6bf5);
      transform-origin: 0;
    }
  `,
})
export class GiftSlotSheet {
  /**
   * The close button passes no value, so an opener has to take undefined as "book nothing". The
   * type argument keeps the template to the two answers.
   */
  readonly close = injectClose<'self' | 'others'>();
  protected readonly slots = inject(GiftSlots);
  protected readonly emblem = emblemOf('gift');

  /**
   * Gives both figures under the bar the same format, so they change together. With 30.26 gathered
   * of 120, a guest with a usable slot reads 30.3 and 89.7, and one without reads 30 and 90. The
   * bar takes the unrounded share, here about a quarter of its width.
   */
  protected digits(): string {
    return this.slots.usable() ? '1.0-1' : '1.0-0';
  }
}
