import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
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
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { SignOut } from '../../core/session/sign-out';
import { Languages } from '../../core/texts/languages';
import { Terms } from '../../shared/terms/terms';
import { CountryNotices } from './country-notices';

/** The menu behind the cogwheel. It stays open until an entry closes it. */
@Component({
  selector: 'app-settings-menu',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './settings-menu.html',
  styleUrl: './settings-menu.css',
})
export class SettingsMenu {
  private readonly edition = inject(Edition);
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly notices = inject(CountryNotices);
  private readonly popovers = inject(PopoverController);
  private readonly signOut = inject(SignOut);
  private readonly terms = inject(Terms);
  private readonly translate = inject(TranslateService);

  /** Called when the guest is about to leave the page. */
  readonly leaving = input.required<() => void>();

  protected readonly isChina = this.edition.is('china');
  private readonly languages = inject(Languages);

  constructor() {
    addIcons({
      cashOutline,
      documentTextOutline,
      headsetOutline,
      languageOutline,
      logOutOutline,
      trashOutline,
    });
  }

  protected language(): string {
    const { offered, current } = this.languages;
    return offered.find(({ value }) => value === current())?.label ?? 'English';
  }

  protected async changeLanguage(): Promise<void> {
    const { offered: choices, current } = this.languages;
    const value = await this.dialogs.choose({ title: 'swal.Choose Language', choices, value: current() });
    if (!value) return;
    this.languages.choose(value);
    this.notices.followLanguage(this.edition.country());
    this.close();
    const named = async (key: string) => (await this.translate.getAsync(key)) + this.language();
    await this.dialogs.message({
      icon: 'success',
      title: await named('swal.Language changed to'),
      text: await named('swal.Preferred language is now'),
    });
  }

  protected goTo(route: string): void {
    this.close();
    this.leaving()();
    void this.nav.navigateForward(this.edition.path(route));
  }

  protected async readTerms(): Promise<void> {
    this.close();
    await this.terms.open('policy');
  }

  protected async deleteAccount(): Promise<void> {
    this.close();
    const text = 'swal.Are you sure you want to delete your account';
    const question = { icon: 'warning', title: 'swal.Account Deletion', text } as const;
    if (!(await this.dialogs.confirm(question))) return;
    if ((await this.backend.send('/user/inactiveUser')).is !== 'accepted') return;
    this.signOut.now();
    void this.dialogs.message({ icon: 'success', title: 'swal.Your account has been deleted' });
  }

  protected async logOut(): Promise<void> {
    this.close();
    this.leaving()();
    await this.signOut.ask();
  }

  private close(): void {
    void this.popovers.dismiss();
  }
}
