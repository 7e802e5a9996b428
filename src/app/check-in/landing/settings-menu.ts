/*
 * Passes the choices of the settings popover on to the services that carry them out. Going to a
 * route, deleting the account and logging out share one order: close the popover, tell the page
 * through `leaving`, then start. Reading the terms closes the popover without calling `leaving`.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  cashOutline,
  documentTextOutline,
  headsetOutline,
  languageOutline,
  logOutOutline,
  trashOutline,
} from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Popovers } from '../../core/overlays/popovers';
import { SignOut } from '../../core/session/sign-out';
import { Terms } from '../../shared/terms/terms';
import { AccountDeletion } from '../../shared/account/account-deletion';
import { LanguageChoice } from '../../shared/account/language-choice';

/** The menu behind the cogwheel. It stays open until an entry closes it. */
@Component({
  selector: 'app-settings-menu',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './settings-menu.html',
  styleUrl: './settings-menu.css',
})
export class SettingsMenu {
  private readonly deletion = inject(AccountDeletion);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly popovers = inject(Popovers);
  private readonly signOut = inject(SignOut);
  private readonly terms = inject(Terms);

  /** Called when the guest is about to leave the page. */
  readonly leaving = input.required<() => void>();

  protected readonly isChina = this.edition.is('china');
  protected readonly language = inject(LanguageChoice);

  constructor() {
    // `ion-icon` finds these by name in the template, `cashOutline` as "cash-outline"; a new icon
    // there needs its entry here.
    addIcons({
      cashOutline,
      documentTextOutline,
      headsetOutline,
      languageOutline,
      logOutOutline,
      trashOutline,
    });
  }

  protected changeLanguage(): void {
    // Closing is handed over as a callback, so `ask` decides when the menu goes.
    void this.language.ask(() => this.close());
  }

  protected goTo(route: string): void {
    this.close();
    // The first call reads the input signal, the second runs the function that it holds.
    this.leaving()();
    void this.nav.navigateForward(this.edition.path(route));
  }

  protected async readTerms(): Promise<void> {
    this.close();
    await this.terms.open('policy');
  }

  protected async deleteAccount(): Promise<void> {
    this.close();
    this.leaving()();
    await this.deletion.ask();
  }

  protected async logOut(): Promise<void> {
    this.close();
    this.leaving()();
    await this.signOut.ask();
  }

  private close(): void {
    // Not awaited: the callers go on while the popover is still closing.
    void this.popovers.dismiss();
  }
}
