import { Component, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { SavedAccount } from '../../core/account/saved-accounts';
import { injectClose } from '../../core/overlays/sheets';
import { CalmTap } from '../../ui/calm-tap';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';

/** An account saved on this device, or the device's own guest. */
export type Account = SavedAccount | 'guest';

/** Every account that can come back in without a password. Closes with the one that was chosen. */
@Component({
  selector: 'app-account-sheet',
  imports: [CalmTap, IonIcon, Picture, SheetHead, TranslatePipe],
  templateUrl: './account-sheet.html',
  styleUrl: './account-sheet.css',
})
export class AccountSheet {
  readonly close = injectClose<Account>();

  readonly accounts = input.required<SavedAccount[]>();
  readonly guest = input(false);
  protected readonly selected = linkedSignal<Account>(() => this.accounts()[0] ?? 'guest');

  constructor() {
    addIcons({ checkmarkCircle });
  }
}
