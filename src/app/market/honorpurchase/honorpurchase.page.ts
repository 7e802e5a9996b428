/*
 * Confirms that a prize has been redeemed and offers the way to the bag. The sheet's head and the
 * button share close(); the button then goes on to the reward page.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ribbon } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

/** Tells where a prize waits to be used. */
@Component({
  selector: 'app-honorpurchase',
  imports: [IonIcon, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'gift-select.Successfully Redeemed' | translate" (closed)="close()" />
      <ion-icon name="ribbon" aria-hidden="true" />
      <p class="second">{{ "gift-select.Head to 'My Bag' to use this voucher" | translate }}</p>
      <button type="button" class="spot" (click)="storage()">
        {{ "gift-select.To 'My Bag'" | translate }}
      </button>
    </div>
  `,
  styles: `
    ion-icon {
      align-self: center;
      font-size: 5rem;
      color: var(--hpoint);
    }
    p {
      text-align: center;
    }
  `,
})
export class HonorpurchasePage {
  private readonly places = inject(Places);
  readonly close = injectClose(inject(Edition).tab('home'));

  constructor() {
    // The template names the icon by a string, so it has to be registered before it can be drawn.
    addIcons({ ribbon });
  }

  protected async storage(): Promise<void> {
    // The sheet is closed first, and the page opens once that has settled; if closing fails,
    // nothing is opened.
    await this.close();
    await this.places.open('marketplacereward');
  }
}
