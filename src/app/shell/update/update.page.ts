/*
 * Holds the texts of the update page as translation keys and opens the store's listing for the
 * app. `AppUpdate` shows it as a modal that cannot be dismissed.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowUp } from 'ionicons/icons';
import { storeIds } from '../../../environments/environment';
import { platformName } from '../../device/platform';
import { openStoreListing } from '../../device/store-listing';
import { StageLight } from '../../ui/stage-light';

/** Leads to the store, and nowhere else: the backend no longer accepts this build. */
@Component({
  selector: 'app-update',
  imports: [IonContent, IonIcon, TranslatePipe, StageLight],
  templateUrl: './update.page.html',
  styleUrl: './update.page.css',
})
export class UpdatePage {
  constructor() {
    addIcons({ arrowUp });
  }

  /**
   * Typed as `string` because a readonly field would otherwise have this very text as its type,
   * and `ChinaUpdatePage` could not override it with another.
   */
  protected readonly heading: string = 'Ver_Update.Version Update';
  protected readonly lines = ['Ver_Update.A new update is available and ready to install'];
  protected readonly install: string = 'Ver_Update.Install Now';

  openMarket(): void {
    const { android, ios } = storeIds;
    // Every platform other than Android gets the iOS listing.
    openStoreListing(platformName() === 'android' ? android : ios);
  }
}
