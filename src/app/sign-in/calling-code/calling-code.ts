import { HttpClient } from '@angular/common/http';
import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, combineLatest, distinctUntilChanged, map } from 'rxjs';
import { realtimeBaseUrl } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Languages } from '../../core/texts/languages';
import { callingCodeOf } from './calling-codes';

/**
 * The calling code of one page, "+60": that of the country where the guest is, until they pick another.
 * The country's language is suggested with it. Each page provides its own.
 */
@Injectable()
export class CallingCode {
  private readonly edition = inject(Edition);
  private readonly chinaData = inject(ChinaDataService);
  private readonly http = inject(HttpClient);
  private readonly languages = inject(Languages);

  /** For a guest from elsewhere. The China edition leaves them the language they have. */
  private readonly usual: { code: string; language?: string } = this.edition.is('china')
    ? { code: '+86' }
    : { code: '+60', language: 'English' };
  readonly code = signal(this.usual.code);
  /** What the guest looks for among the countries; still there when they look again. */
  readonly keyword = signal('');
  private picked = false;

  constructor() {
    combineLatest([this.whereabouts(), this.edition.store.countriesInfo])
      .pipe(takeUntilDestroyed())
      .subscribe(([countryCode, countries]) => {
        this.follow(countryCode);
        const country = countries.find((listed) => listed.country_code === countryCode);
        const language = country?.default_language ?? this.usual.language;
        if (countries.length && language) this.languages.suggest(language);
      });
  }

  pick(code: string): void {
    this.picked = true;
    this.code.set(code);
  }

  private follow(countryCode: string): void {
    if (!this.picked) this.code.set(callingCodeOf(countryCode) ?? this.usual.code);
  }

  private whereabouts() {
    if (this.edition.is('china')) {
      return this.chinaData.ipDetails.pipe(
        map(({ country }) => country),
        distinctUntilChanged(),
      );
    }
    return this.http.get<{ country: string }>(`${realtimeBaseUrl}/api/getIP`).pipe(
      map(({ country }) => country),
      catchError(() => EMPTY),
    );
  }
}
