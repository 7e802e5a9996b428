/*
 * Draws the page header with a back button and the gem balance. The balance and its top-up label
 * are one button, so a tap on either opens the shop. The amount is not looked up here.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../core/navigation/places';
import { Balance } from '../ui/balance';
import { PageHeader } from '../ui/page-header';

/** The head of a page full of gifts: what the guest can spend, and the way to more. */
@Component({
  selector: 'app-gifts-head',
  imports: [Balance, PageHeader, TranslatePipe],
  template: `
    <ui-page-header wide [heading]="'gallery.Gifts' | translate" (back)="places.back()">
      <button uiBalance="kgem" [amount]="gems()" (click)="places.open('package2')">
        {{ 'gifts2.My Balance' | translate }}
        <span more class="top-up">{{ 'gifts2.Top Up' | translate }}</span>
      </button>
    </ui-page-header>
  `,
  styles: `
    :host {
      display: contents;
    }
    button {
      margin-inline-start: auto;
      min-width: 216px;
      min-height: 46px;
    }
    .top-up {
      padding: 6px 14px;
      border-radius: 999px;
      background: var(--raised);
      font-size: 0.875rem;
      font-weight: 700;
      color: var(--accent);
    }
  `,
})
export class GiftsHead {
  protected readonly places = inject(Places);

  /**
   * The page around it must bind this, and a change there shows up at once.
   */
  readonly gems = input.required<number>();
}
