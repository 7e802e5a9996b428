import { Injectable, inject, injectAsync } from '@angular/core';
import { Edition } from '../../core/edition';
import { Languages } from '../../core/texts/languages';
import { unsubscribeTopic } from '../../device/push';

/** The push topics of the country that the guest is in. */
@Injectable({ providedIn: 'root' })
export class CountryNotices {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly fcm = injectAsync(() =>
    import('../../core/notices/fcm.service').then((m) => m.FcmService),
  );
  private readonly isChina = this.edition.is('china');

  /** Has the phone hear of this country, in place of the last one. */
  follow(country: string): void {
    void this.fcm().then((fcm) => fcm.followNews(country));
    if (this.isChina) this.followInChina(country);
    else this.followLanguage(country);
  }

  /** Has the phone hear of the country in the language that the guest reads now. */
  followLanguage(country: string): void {
    if (!this.isChina) this.subscribe('countryLang', country + this.languages.current());
  }

  private followInChina(country: string): void {
    this.subscribe('country', country);
    // Earlier versions of the app kept no list of these topics.
    const others = this.edition.store.countriesInfo.value.filter(({ key }) => key !== country);
    void Promise.allSettled(others.flatMap(({ key }) => [key, `global${key}`]).map(unsubscribeTopic));
  }

  private subscribe(key: string, topic: string): void {
    void this.fcm().then((fcm) => fcm.fcmSubscribe(key, topic));
  }
}
