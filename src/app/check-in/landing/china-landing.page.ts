import { Component, computed } from '@angular/core';
import { storedCountry } from '../../core/edition';
import { isOff } from '../../core/is-on';
import { Sheets } from '../../core/overlays/sheets';
import { Franchise } from '../../core/records/settings';
import { ChinaUserInfo } from '../../core/records/user';
import { readCode } from '../../core/scanned-code';
import { askForLocation } from '../../device/location';
import { CheckInPage } from './check-in-page';
import { checkInParts } from './check-in-parts';

/** The check-in of the China edition. */
@Component({
  selector: 'app-landing',
  imports: checkInParts,
  providers: [Sheets],
  templateUrl: './landing.page.html',
  styleUrl: './landing.page.css',
})
export class ChinaLandingPage extends CheckInPage {
  protected readonly openCountries = computed(() => {
    const isTester = this.user().identity === 'test_user';
    return this.allCountries().filter(({ status, test }) => status && (isTester || !test));
  });
  protected readonly openOutlets = this.allOutlets;

  constructor() {
    super();
    void askForLocation();
  }

  protected mayEnter({ phoneverified }: ChinaUserInfo): boolean {
    return !isOff(phoneverified);
  }

  protected countryOf(code: string): string {
    return this.openCountries().find(({ country_code }) => country_code === code)?.key ?? 'china';
  }

  protected meet([nearest]: Franchise[]): void {
    this.greet(nearest);
  }

  protected async pick(outlet: Franchise): Promise<void> {
    storedCountry.write('china');
    await this.enter(outlet);
  }

  protected async useCode(text: string): Promise<void> {
    const code = readCode(text);
    const outlet = code?.type === 'outlet' && this.allOutlets().find(({ key }) => key === code.outlet_id);
    if (!outlet) {
      await this.refuseCode();
      await this.scan();
    } else if (outlet.directIn) await this.enter(outlet);
    else if (await this.accessCode.ask(outlet.key)) await this.enter(outlet, 'password');
  }
}
