/*
 * Shows the guest's points and what they are worth in the country's money. Both figures hang on
 * signals of the edition's store: the balance is shown as it is, and the amount is computed from
 * it and the currency of the country settings. When either changes, the page follows without
 * loading anything itself. The back button of the header goes through the places service.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { moneyText } from '../../core/texts/figures';
import { Point } from '../../ui/point';
import { PageHeader } from '../../ui/page-header';

/** So many points are one unit of the country's money. */
const pointsPerUnit = 100;

/** What the guest's points are worth at an outlet. The code to pay with is still to come. */
@Component({
  selector: 'app-qrpay',
  imports: [DecimalPipe, IonContent, PageHeader, Point, TranslatePipe],
  template: `
    <ui-page-header [heading]="'qrpay.pay' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <section>
          <p>{{ 'qrpay.ask' | translate }}</p>
          <canvas id="canvas"></canvas>
          <footer>
            <span class="second">{{ 'qrpay.balance' | translate }}</span>
            <p class="figures">
              <strong>{{ money() }}</strong>
              <span class="second">≈ {{ points() | number: '1.0-1' }} <ui-point /></span>
            </p>
          </footer>
        </section>
      </div>
    </ion-content>
  `,
  styles: `
    section {
      padding: 24px;
      border-radius: var(--corner-l);
      background: var(--card);
      text-align: center;
    }
    canvas {
      display: block;
      width: min(240px, 100%);
      aspect-ratio: 1;
      margin: 20px auto;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    footer {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 16px;
      padding-top: 16px;
      border-top: 1px solid var(--line);
    }
    footer p {
      display: grid;
      text-align: end;
    }
    strong {
      font-size: 1.375rem;
    }
  `,
})
export class QrpayPage {
  /**
   * Has to stand above the fields that read it, since they are initialised from top to bottom.
   */
  private readonly store = inject(Edition).store;
  protected readonly places = inject(Places);
  protected readonly points = this.store.kpointBalance.signal;
  /**
   * 250 points are passed on as 2.5 units. The currency is read inside the computation, so that
   * settings which arrive later also renew the text.
   */
  protected readonly money = computed(() =>
    moneyText(this.points() / pointsPerUnit, this.store.countrySettings.signal().displayCurrency),
  );
}
