/*
 * Shows one package and closes with the guest's decision. The package comes in complete from the
 * opener, and nothing is loaded here. The button with the price hands it back, while the back
 * arrow closes with nothing, which the opener takes as no choice.
 */
import { Component, afterNextRender, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { PartyPackage, priceText } from '../party-package';
import { TreatStrip } from '../treat-strip';
import { TranslatePipe } from '@ngx-translate/core';

/** What a package holds. Closes with it when the guest takes it. */
@Component({
  selector: 'app-roompackagedetail',
  imports: [IonContent, IonFooter, PageHeader, TranslatePipe, TreatStrip],
  template: `
    <ui-page-header (back)="close()" />
    <ion-content>
      <div class="column">
        <div>
          <h1>{{ offered()?.name }}</h1>
          <p class="second figures">{{ offered()?.capacity }} {{ 'party.pax' | translate }}</p>
        </div>
        <section>
          <h2>{{ 'party.Included in this package' | translate }}</h2>
          <app-treat-strip class="whole" [treats]="offered()?.vouchers ?? []" />
        </section>
      </div>
    </ion-content>
    <ion-footer class="ion-no-border">
      <div class="deed">
        <button type="button" class="spot figures" (click)="close(offered())">{{ price() }}</button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      display: grid;
      gap: 16px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    h2 {
      font-size: 1.0625rem;
    }
    .whole {
      flex-wrap: wrap;
    }
    .deed {
      display: grid;
      max-width: 560px;
      margin-inline: auto;
      padding: 10px var(--side) calc(12px + var(--ion-safe-area-bottom));
    }
  `,
})
export class ChinaRoompackagedetailPage {
  readonly close = injectClose<PartyPackage | undefined>('china-roomlist');

  /**
   * Despite the name it holds the package itself; the list page passes the object.
   */
  readonly id = input<PartyPackage>();
  readonly country = input<string>();
  /** An address can only name one, and nothing is known of that. */
  protected readonly offered = computed(() => (typeof this.id() === 'object' ? this.id() : undefined));
  /**
   * Prints price_buy as it stands, so the opener must have put the right price there.
   */
  protected readonly price = computed(() => priceText(this.offered()?.price_buy, this.country()));

  constructor() {
    // Inputs are not set yet while the constructor runs; a test made there would find no package
    // and close every time.
    afterNextRender(() => {
      // An address ending in 12 gives the text '12', not an object, so offered is undefined and
      // the page closes instead of staying blank.
      if (!this.offered()) void this.close();
    });
  }
}
