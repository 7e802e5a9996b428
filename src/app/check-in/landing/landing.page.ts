import { Component, computed, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Country, Franchise } from '../../core/records/settings';
import { UserInfo } from '../../core/records/user';
import { readCode } from '../../core/scanned-code';
import { DataService } from '../../core/session/data.service';
import { ReferralCheck } from '../../core/user/referral-check';
import { AngelListEntry, Coaches } from '../../shared/coaches/coaches';
import { patiently } from '../patiently';
import { CheckInPage } from './check-in-page';
import { checkInParts } from './check-in-parts';

/** The check-in of the international edition. */
@Component({
  selector: 'app-landing',
  imports: checkInParts,
  providers: [Sheets],
  templateUrl: './landing.page.html',
  styleUrl: './landing.page.css',
})
export class LandingPage extends CheckInPage {
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly backend = inject(Backend);
  private readonly coachSearch = inject(Coaches);
  private readonly referrals = inject(ReferralCheck);

  private readonly isTester = signal(false);
  /** Once they have chosen a country, testers see what everybody sees there. */
  private readonly hasChosen = signal(false);

  protected readonly openCountries = computed(() =>
    this.allCountries().filter(({ status, test }) => this.isTester() || (status && !test)),
  );
  protected readonly openOutlets = computed(() => {
    const seesAll = this.isTester() && !this.hasChosen();
    return this.allOutlets().filter((outlet) => seesAll || (!outlet.test && !outlet.private));
  });

  /** A guest account has no number, and needs none. */
  protected async mayEnter({ phone_number }: UserInfo): Promise<boolean> {
    if (phone_number) return true;
    const isThere = (account: object) => Object.keys(account).length > 0;
    const account = await patiently(this.first(this.data.SSOuserInfo, isThere));
    return !account || !!account.is_guest;
  }

  protected override prepare(user: UserInfo): Promise<unknown> {
    return Promise.all([super.prepare(user), patiently(this.recogniseTester(user))]);
  }

  protected countryOf(code: string): string | undefined {
    return this.openCountries().find(({ country_code }) => country_code === code)?.key;
  }

  protected meet(outlets: Franchise[]): void {
    void this.backend.send('/api/lastCountry', { country: this.country(), time: Date.now() });
    if (outlets.length > 1) void this.offerOutlets();
    else this.greet(outlets[0]);
  }

  protected override async findCoaches(): Promise<AngelListEntry[]> {
    await this.settings;
    const { show_karvio_angel } = this.data.countrySettings.value;
    return isOn(show_karvio_angel) ? firstValueFrom(this.coachSearch.search(this.user().uid)) : [];
  }

  protected async pick(outlet: Franchise): Promise<void> {
    if (outlet.directIn || (await this.accessCode.ask(outlet.id))) await this.enter(outlet);
  }

  protected override chooseCountry(country: Country): void {
    if (country.default_language) this.languages.suggest(country.default_language);
    this.hasChosen.set(true);
    super.chooseCountry(country);
  }

  protected async useCode(text: string): Promise<void> {
    const code = readCode(text);
    if (code?.type === 'referralCode') return this.keepReferral(String(code.short_id));
    const outlet = this.allOutlets().find(({ id }) => id === code?.outlet_id);
    const country = this.openCountries().find(({ key }) => key === outlet?.country);
    if (!outlet || !country) return this.refuseCode();
    if (!outlet.directIn && !(await this.accessCode.ask(outlet.id))) return;
    this.chooseCountry(country);
    await this.enter(outlet);
  }

  private async keepReferral(code: string): Promise<void> {
    const referrer = await this.referrals.find(code).catch(() => undefined);
    this.referral.set(referrer);
    if (!referrer) await this.refuseCode();
  }

  private async recogniseTester({ uid }: UserInfo): Promise<void> {
    try {
      const entry = await this.database.get(dbPath('test_user', uid ?? ''));
      this.isTester.set(entry !== null);
    } catch {
      // Without the list, nobody is one.
    }
  }
}
