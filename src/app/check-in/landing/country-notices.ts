import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { subscribeTopic, unsubscribeTopic } from '../../device/push';
import { FcmService } from '../../shell/notices/fcm.service';

/** The push topics of the country that the guest is in. */
@Injectable({ providedIn: 'root' })
export class CountryNotices {
  private readonly edition = inject(Edition);
  private readonly fcm = inject(FcmService);
  private readonly isChina = this.edition.is('china');

  /** Has the phone hear of this country, in place of the last one. */
  follow(country: string): void {
    this.order(this.isChina ? this.followInChina(country) : this.followAbroad(country));
  }

  /** Has the phone hear of the country in the language that the guest reads now. */
  followLanguage(country: string): void {
    if (!this.isChina) this.order(this.followInLanguage(country));
  }

  private async followAbroad(country: string): Promise<void> {
    await this.followInLanguage(country);
    await this.fcm.fcmSubscribe('globalSubscribe', `global${country}`);
  }

  private async followInLanguage(country: string): Promise<void> {
    await this.fcm.fcmSubscribe('countryLang', country + this.edition.helper.lang);
  }

  private async followInChina(country: string): Promise<void> {
    const others = this.edition.store.countriesInfo.value.filter(({ key }) => key !== country);
    await Promise.all(others.flatMap(({ key }) => [key, `global${key}`]).map(unsubscribeTopic));
    await subscribeTopic(country);
    const muted = (localStorage.getItem('globalSubscribe') ?? 'true') !== 'true';
    if (!muted) await subscribeTopic(`global${country}`);
  }

  /** A guest without push gets in all the same. */
  private order(topics: Promise<unknown>): void {
    topics.catch(() => console.warn('The notices of the country could not be ordered.'));
  }
}
