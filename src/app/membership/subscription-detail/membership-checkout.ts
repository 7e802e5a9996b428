/*
 * Fills the sheet that SubscriptionDetailPage opens to sell a package. It shows the title and
 * description it is given and hands the purchase on to app-ways-to-pay, keeping no state of the
 * payment itself. The page that made the purchase learns of the result through the purchase's own
 * callback.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Purchase } from '../../shared/payments/purchase';
import { WaysToPay } from '../../shared/payments/ways-to-pay';
import { SheetHead } from '../../ui/sheet-head';

/** What a package costs, exactly, and the ways to pay for it. */
@Component({
  selector: 'app-membership-checkout',
  imports: [IonContent, SheetHead, TranslatePipe, WaysToPay],
  template: `
    <div class="head">
      <ui-sheet-head [heading]="'singearn.Checkout' | translate" (closed)="close()" />
    </div>
    <ion-content>
      <div class="column">
        <article>
          <strong>{{ title() }}</strong>
          <span class="second">{{ description() }}</span>
        </article>
        <app-ways-to-pay [purchase]="purchase()" />
      </div>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: transparent;
    }
    .head {
      padding: 20px var(--side) 8px;
    }
    article {
      display: grid;
      gap: 6px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
  `,
})
export class MembershipCheckout {
  /**
   * Required, since there is nothing to pay without it: reading it unset throws.
   */
  readonly purchase = input.required<Purchase>();
  /**
   * Both texts arrive already chosen in the guest's language, so they are not translated again
   * here.
   */
  readonly title = input('');
  readonly description = input('');
  readonly close = injectClose();
}
