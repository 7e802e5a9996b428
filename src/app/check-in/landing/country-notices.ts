import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { subscribeTopic, unsubscribeTopic } from '../../device/push';
import { FcmService } from '../../shell/notices/fcm.service';

/** The push topics of the country that the guest is in. */
@Injectable({ providedIn: 'root' })
export class CountryNotices {
  private readonly edition = inject(Edition);
  private readonly fcm = inject(FcmService);

  /** Has the phone hear of this country, in place of the last one. Without push, the guest goes on all the same. */
  follow(country: string): void {
    const followed = this.edition.is('china') ? this.followInChina(country) : this.followAbroad(country);
    followed.catch(() => console.warn('The notices of the country could not be ordered.'));
  }

  private async followAbroad(country: string): Promise<void> {
    await this.fcm.fcmSubscribe('countryLang', country + this.edition.helper.lang);
    await this.fcm.fcmSubscribe('globalSubscribe', `global${country}`);
  }

  private async followInChina(country: string): Promise<void> {
    const others = this.edition.store.countriesInfo.value.filter(({ key }) => key !== country);
    await Promise.all(others.flatMap(({ key }) => [key, `global${key}`]).map(unsubscribeTopic));
    await subscribeTopic(country);
    const muted = (localStorage.getItem('globalSubscribe') ?? 'true') !== 'true';
    if (!muted) await subscribeTopic(`global${country}`);
  }
}
