/*
 * Brings the app up in a fixed order: the edition is settled while the first page loads, and what
 * depends on the edition follows. Language comes first, then the launch, the settings and the
 * phone. The update waits for the first page to be up, independently of the rest.
 */
import { Injectable, inject, injectAsync } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { GeneralSettings } from '../../core/session/general-settings';
import { localeOf } from '../../core/texts/locale';
import { storedLanguage } from '../../core/texts/stored-language';
import { askForLocation } from '../../device/location';
import { hideSplashScreen } from '../../device/screen';
import { EditionChoice } from './edition-choice';
import { FirstPage } from './first-page';
import { Launch } from './launch';
import { PhoneSetUp } from './phone-set-up';

/** Runs once, with the first script. What the first screen can do without comes after it. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly editions = inject(EditionChoice);
  private readonly firstPage = inject(FirstPage);
  private readonly settings = inject(GeneralSettings);
  private readonly launch = inject(Launch);
  private readonly phone = inject(PhoneSetUp);
  private readonly translate = inject(TranslateService);
  private readonly edition = inject(Edition);
  private readonly chinaData = inject(ChinaDataService);
  private readonly update = injectAsync(() => import('../update/app-update').then((m) => m.AppUpdate));

  async run(): Promise<void> {
    void hideSplashScreen();
    void this.firstPage.isUp.then(() => this.update()).then((update) => update.start());
    // Started here but awaited further down, so that the first page loads meanwhile.
    const settled = this.editions.settle();
    void this.firstPage.load();
    // When the edition does not settle, the app is loaded anew from its root, and neither the
    // launch nor anything below it starts.
    if (!(await settled)) return location.replace('/');
    this.speak();
    this.launch.start();
    this.settings.load().subscribe();
    if (this.edition.is('china')) void this.locate();
    void askForLocation();
    this.phone.run();
  }

  /**
   * Stays subscribed, so a later change of language reaches both the translations and the `lang`
   * of the document.
   */
  private speak(): void {
    const { store } = this.edition;
    store.updateLanguage(storedLanguage.read());
    store.language.subscribe((language) => {
      this.translate.use(language);
      // Chinese and Japanese share characters that each writes in its own way.
      document.documentElement.lang = localeOf(language);
    });
  }

  /**
   * Runs for the China edition alone. Without a country from the lookup, the stored details stay
   * as they are.
   */
  private async locate(): Promise<void> {
    const country = await this.editions.ipCountry();
    if (country) this.chinaData.updateIpDetails({ country });
  }
}
