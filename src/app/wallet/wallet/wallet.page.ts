/*
 * Shows the gem balance and, below it, the history that suits the edition: ready-made pages in
 * China, the merged list elsewhere. Only one of the two components is created, so only its
 * requests are made. The page itself loads nothing; balance and edition come from the store and
 * `Edition`.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { countryGemName } from '../../shared/payments/gems';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { GemHistory } from './gem-history';
import { GemPages } from './gem-pages';

/** The guest's gems, and how they came and went. */
@Component({
  selector: 'app-wallet',
  imports: [DecimalPipe, Gem, GemHistory, GemPages, IonContent, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'wallet.Transactions' | translate" (back)="close()" />
    <ion-content>
      <div class="column">
        <p class="balance">
          <span class="second">{{ 'wallet.K Gem balance' | translate: { kgem: currency() } }}</span>
          <strong class="figures"><ui-gem aria-hidden="true" />{{ balance() | number: '1.0-3' }}</strong>
        </p>
        @if (isChina) {
          <app-gem-pages [currency]="currency()" />
        } @else {
          <app-gem-history />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .balance {
      display: grid;
      justify-items: center;
      gap: 6px;
      padding: 26px 16px;
      border-radius: var(--corner-l);
      background: radial-gradient(120% 90% at 50% 0, #0e4b4766, transparent), var(--card);
    }
    strong {
      display: flex;
      align-items: center;
      gap: 10px;
      font: 700 2rem var(--heading);
    }
  `,
})
export class WalletPage {
  private readonly edition = inject(Edition);
  protected readonly isChina = this.edition.is('china');
  /**
   * A signal of the store, so the balance on show follows it without a reload.
   */
  protected readonly balance = this.edition.store.kgemBalance.signal;
  /**
   * Fills the placeholder in the balance label and, in China, is also handed to the pages as their
   * currency.
   */
  protected readonly currency = countryGemName();

  /**
   * Made in a field initializer because it needs injection; the header's back button calls the
   * result. The name passed in differs by edition.
   */
  protected readonly close = injectClose(this.edition.is('china') ? 'china-package2' : 'landing');
}
