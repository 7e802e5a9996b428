/*
 * Gathers the actions on account and app in one sheet. Each handler passes the work to a shared
 * service; those leading to another page close the sheet first, while terms, sign-out and deletion
 * are asked for with the sheet still open. Signals from the session and edition stores tell the
 * template which entries to offer and what to show beside them.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { SignOut } from '../../core/session/sign-out';
import { AccountDeletion } from '../../shared/account/account-deletion';
import { LanguageChoice } from '../../shared/account/language-choice';
import { SubscriptionDeeds } from '../../shared/subscriptions/subscription-deeds';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';
import { Terms } from '../../shared/terms/terms';
import { PageHeader } from '../../ui/page-header';

/** What concerns the account and the app as a whole. */
@Component({
  selector: 'app-settings-sheet',
  imports: [IonContent, IonIcon, PageHeader, TranslatePipe],
  templateUrl: './settings-sheet.html',
  styleUrl: './settings-sheet.css',
})
export class SettingsSheet {
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly deletion = inject(AccountDeletion);
  private readonly signOut = inject(SignOut);
  protected readonly deeds = inject(SubscriptionDeeds);
  protected readonly language = inject(LanguageChoice);
  private readonly terms = inject(Terms);
  readonly close = injectClose();

  private readonly account = inject(DataService).SSOuserInfo.signal;
  private readonly blocked = this.edition.store.blockUserInfo.signal;
  /** The China edition signs people in by their number, and sells no such subscriptions. */
  protected readonly hasPassword = computed(() => !this.edition.is('china') && !this.account().is_guest);
  /**
   * The same instance that the page refreshes on entry, provided the sheet is given the page's
   * injector; otherwise the nearest provider answers.
   */
  protected readonly subscribed = inject(Subscriptions).all;
  /**
   * Follows the store, so unblocking somebody changes the number without reopening the sheet.
   */
  protected readonly blockedCount = computed(() => this.blocked().length);

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * Closing is awaited so that the form does not open beneath the sheet. The action travels as a
   * JSON text, because route parameters are strings.
   */
  protected async resetPass(): Promise<void> {
    await this.close();
    await this.places.open('form', { method: 'back', action: JSON.stringify(['UPDATE_PASSWORD']) });
  }

  /**
   * Closing is handed over as a callback, so the sheet stays until the language service calls it.
   */
  protected changeLanguage(): void {
    void this.language.ask(() => void this.close());
  }

  /**
   * Keeps the same order as the password form: first the sheet goes, then the page opens.
   */
  protected async blockedList(): Promise<void> {
    await this.close();
    await this.places.open('blocked-users');
  }

  protected goTNC(): void {
    void this.terms.open('policy');
  }

  protected goRefund(): void {
    void this.terms.open('refundpolicy');
  }

  protected async logout(): Promise<void> {
    await this.signOut.ask();
  }

  protected async deleteAccount(): Promise<void> {
    await this.deletion.ask();
  }
}
