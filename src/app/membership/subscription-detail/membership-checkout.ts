import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { MethodList } from '../../shared/payments/method-list';
import { Purchase } from '../../shared/payments/purchase';
import { WalletButtons } from '../../shared/payments/wallet-buttons';
import { Terms } from '../../shared/terms/terms';
import { SheetHead } from '../../ui/sheet-head';

/** What a package costs, exactly, and the ways to pay for it. */
@Component({
  selector: 'app-membership-checkout',
  imports: [IonContent, MethodList, SheetHead, TranslatePipe, WalletButtons],
  template: `
    <div class="head">
      <ui-sheet-head [heading]="'singearn.Checkout' | translate" (closed)="close()" />
    </div>
    <ion-content>
      <div class="column">
        <article>
          <strong>{{ title() }}</strong>
          <span class="second">{{ description() }}</span>
          <strong class="price figures">{{ purchase().price }}</strong>
        </article>
        <section>
          <h3>{{ 'packagedetails2.Select a payment method' | translate }}</h3>
          <app-wallet-buttons [purchase]="purchase()" />
          <app-method-list [purchase]="purchase()" />
        </section>
        <p class="second small-text">
          {{ 'packagedetails2.tnc' | translate }}
          <button type="button" (click)="terms.open('policy')">
            {{ 'packagedetails2.tnc2' | translate }}
          </button>
        </p>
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
    article,
    section {
      display: grid;
      gap: 6px;
    }
    article {
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    section {
      gap: 12px;
    }
    h3 {
      font-size: 1rem;
    }
    .price {
      font: 700 1.375rem/1.3 var(--heading);
    }
    p button {
      padding-block: 6px;
      text-decoration: underline;
      text-underline-offset: 0.2em;
      color: var(--accent);
    }
  `,
})
export class MembershipCheckout {
  protected readonly terms = inject(Terms);
  readonly purchase = input.required<Purchase>();
  readonly title = input('');
  readonly description = input('');
  readonly close = injectClose();
}
