/*
 * Lets the guest write a wish and pick one of the offered prices, both kept directly in the
 * signals of Wishes. Nothing is sent from here: the button checks that there are words and closes
 * the sheet with true, and the request itself is made by the send() of Wishes. Since the sheet
 * holds no state of its own, closing it by the head loses neither the words nor the chosen price.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { injectClose } from '../../../core/overlays/sheets';
import { Field } from '../../../ui/field';
import { Gem } from '../../../ui/gem';
import { SheetHead } from '../../../ui/sheet-head';
import { Wishes } from './wishes';

/** What a guest wishes for, and what it is worth to them. Closes with true to have it sent. */
@Component({
  selector: 'app-wish-sheet',
  imports: [DecimalPipe, Field, FormField, Gem, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'home2.Make a wish' | translate" (closed)="close()" />
      <ui-field [label]="'home2.Enter request' | translate">
        <textarea rows="3" [formField]="field"></textarea>
      </ui-field>
      <div role="radiogroup" aria-labelledby="wish-price">
        <span id="wish-price" class="label">{{ 'home2.Select price' | translate }}</span>
        <div class="prices">
          @for (price of wishes.prices(); track price.value) {
            <button
              type="button"
              role="radio"
              [attr.aria-checked]="price.value === wishes.price()"
              (click)="wishes.price.set(price.value)"
            >
              @if (price.thumbnail; as picture) {
                <img [src]="picture" alt="" />
              }
              <span class="figures"><ui-gem /> {{ price.value | number }}</span>
            </button>
          }
        </div>
      </div>
      <button type="button" class="spot" (click)="send()">{{ 'home2.Make a wish' | translate }}</button>
    </div>
  `,
  styles: `
    textarea {
      padding-block: 14px;
      resize: none;
    }
    .prices {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(88px, 1fr));
      gap: 10px;
    }
    .prices button {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 14px 6px;
      border: 1px solid var(--line);
      border-radius: var(--corner-s);
      background: var(--raised);
      font-weight: 700;
    }
    .prices [aria-checked='true'] {
      border-color: var(--accent);
      background: color-mix(in srgb, var(--spot-from) 28%, var(--raised));
    }
    .prices span {
      display: flex;
      align-items: center;
      gap: 5px;
    }
    img {
      height: 34px;
      max-width: 100%;
      object-fit: contain;
    }
  `,
})
export class WishSheet {
  private readonly dialogs = inject(Dialogs);
  protected readonly wishes = inject(Wishes);
  /**
   * Closing from the head passes no value, so whoever opened the sheet can tell a wish to be sent
   * from one that was put off.
   */
  readonly close = injectClose<true>();
  /**
   * Edits the text of Wishes in place, so words left from an earlier opening or a failed request
   * appear again.
   */
  protected readonly field = form(this.wishes.text);

  protected async send(): Promise<void> {
    // Trimming serves the check alone: three spaces count as no wish, but spaces around real words
    // stay in what Wishes sends. With a blank wish the sheet remains open behind the message.
    if (this.wishes.text().trim()) await this.close(true);
    else await this.dialogs.message({ icon: 'warning', title: 'home2.Please enter your wish' });
  }
}
