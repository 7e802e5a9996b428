/*
 * Turns the saved cards into buttons and hands the guest's tap to `close`: the tapped card, the
 * word "new", or nothing when the head is used. It sends and changes nothing itself; `chooseCard`
 * in the subscription page opens it, asks for confirmation and places the order.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline } from 'ionicons/icons';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';
import { SavedCreditCard, cardExpiry } from './renewal';

/** The guest's saved cards, of which one is charged. Closes with another that is to be, or with "new". */
@Component({
  selector: 'app-renewal-cards',
  imports: [IonIcon, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'subscription.Saved Cards' | translate" (closed)="close()" />
      @for (card of cards(); track card.id) {
        <button
          type="button"
          class="card"
          [attr.aria-pressed]="isOn(card.default_card)"
          (click)="close(card)"
        >
          <ion-icon name="card-outline" aria-hidden="true" />
          <span class="figures">
            •••• {{ card.cardnum?.slice(-4) }}
            <span class="second small-text">{{ expiry(card) }}</span>
          </span>
          @if (isOn(card.default_card)) {
            <b class="small-text">{{ 'subscription.Default' | translate }}</b>
          }
        </button>
      }
      <button type="button" class="quiet" (click)="close('new')">
        + {{ 'subscription.Add a card' | translate }}
      </button>
    </div>
  `,
  styles: `
    .card {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: var(--row);
      padding: 10px 16px;
      border: 1px solid transparent;
      border-radius: var(--corner-m);
      background: var(--raised);
      text-align: start;
    }
    [aria-pressed='true'] {
      border-color: var(--accent);
    }
    ion-icon {
      font-size: 1.5rem;
      color: var(--text-2);
    }
    b {
      margin-left: auto;
      color: var(--accent);
    }
  `,
})
export class RenewalCards {
  /**
   * Ids must differ, as the loop tracks by them. Of a number ending in 1234 only "1234" is shown
   * after the dots; without a number the dots stand alone.
   */
  readonly cards = input<SavedCreditCard[]>([]);
  /**
   * Gets the card object from the list itself, not a copy, because the opener compares it by
   * identity with its present default. Tapping that default is allowed and changes nothing there.
   */
  readonly close = injectClose<SavedCreditCard | 'new'>();
  /**
   * Templates reach only members of their class, so imported functions are held as fields.
   */
  protected readonly isOn = isOn;
  /**
   * Keeps the first two and last two characters: "0527" and "05/2027" both become "05/27". A
   * missing date gives an empty text.
   */
  protected readonly expiry = cardExpiry;

  constructor() {
    addIcons({ cardOutline });
  }
}
