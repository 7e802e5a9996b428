/*
 * Shows the checkout for a voucher: the way to the delivery address, the thing with its price, and
 * the total. The address row and the button at the foot share one handler, so both lead to the
 * same place. The page holds no state that changes.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, location } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { EntryPicture } from '../bag-list/entry-picture';
import { voucher } from '../bag-list/samples';

/** Where a voucher of the bag to come is sent. */
@Component({
  selector: 'app-bag-redeem',
  imports: [DecimalPipe, EntryPicture, IonContent, IonIcon, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'bag.Checkout' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <button type="button" class="row" (click)="toAddress()">
          <ion-icon name="location" aria-hidden="true" />
          <span>{{ 'bag.Set up your delivery address' | translate }}</span>
          <ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
        <div class="row">
          <app-entry-picture [entry]="entry" />
          <span>
            <strong>{{ entry.title }}</strong>
            <span class="figures second">{{ entry.kp | number: '1.0-1' }} K POINT</span>
          </span>
        </div>
        <div class="foot">
          <p>
            <span class="second">{{ 'bag.Total Amount' | translate }}</span>
            <strong class="figures">{{ entry.kp | number: '1.0-1' }} K POINT</strong>
          </p>
          <button type="button" class="spot" (click)="toAddress()">{{ 'bag.Proceed' | translate }}</button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .row {
      --sign: 2rem;
      --edge: -6px;
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: var(--row);
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    .row > span {
      display: grid;
      flex: 1;
    }
    app-entry-picture {
      flex: none;
      width: 84px;
    }
    .foot,
    p {
      display: grid;
      gap: 10px;
    }
    p {
      grid-template-columns: 1fr auto;
    }
  `,
})
export class BagRedeemPage {
  private readonly places = inject(Places);
  readonly back = injectClose('bag-list');
  /**
   * Price and total both read this entry's kp, so they cannot differ. The format "1.0-1" allows at
   * most one decimal and adds none to a whole number: 20_000 reads 20,000 in an English locale.
   */
  protected readonly entry = voucher;

  constructor() {
    // The template finds the icons by their names in kebab case, chevronForward as
    // "chevron-forward", so an icon added there has to be registered here as well. In this file
    // the bare word location means the imported icon, not the browser's global.
    addIcons({ chevronForward, location });
  }

  /**
   * Leaves for the address list without passing the voucher along. The result of the navigation is
   * not awaited.
   */
  protected toAddress(): void {
    void this.places.open('address-list');
  }
}
