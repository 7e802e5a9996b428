/*
 * Shows a fixed picture, name and pair of prices in the layout of a gift confirmation. Nothing is
 * loaded or sent, and the buttons have no handlers. The number pipe groups the digits by locale,
 * 20000 becoming 20,000 in English, and the crossed-out price is hidden from screen readers, so
 * that they read just the one that counts.
 */
import { DecimalPipe } from '@angular/common';
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { assetBaseUrl } from '../../../environments/environment';
import { Check } from '../../ui/check';
import { Gem } from '../../ui/gem';

/** A sample of the question before a gift is sent. Its controls do nothing. */
@Component({
  selector: 'app-gifts-confirm',
  imports: [Check, DecimalPipe, Gem, IonContent],
  template: `
    <ion-content>
      <div class="column">
        <img [src]="picture" alt="" />
        <div class="card">
          <h1>PALACE OF DREAMS</h1>
          <p class="figures">
            <ui-gem /> {{ 20000 | number }}<br /><s aria-hidden="true" class="second">{{ 22000 | number }}</s>
          </p>
        </div>
        <div class="choice">
          <button type="button" class="quiet">Cancel</button>
          <button type="button" class="spot">GO</button>
        </div>
        <ui-check>Don't ask me again</ui-check>
      </div>
    </ion-content>
  `,
  styles: `
    img {
      height: 250px;
    }
    .card {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 16px;
      padding: 18px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    h1 {
      font-size: var(--size-heading);
    }
    .figures {
      flex: none;
    }
    .choice {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
    }
  `,
})
export class GiftsConfirmPage {
  /**
   * A template reaches only members of its class, so the imported base address has to be joined to
   * the path here.
   */
  protected readonly picture = `${assetBaseUrl}/pictures/gift/palace.svg`;
}
