import { Injectable, inject } from '@angular/core';
import { Observable, catchError, combineLatest, defer, distinctUntilChanged, map, of } from 'rxjs';
import { Edition } from '../../core/edition';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { AppSettings, CountrySettings } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { TermsType } from './terms';
import { Languages } from '../../core/texts/languages';

/** Where the international texts lie in the realtime database. */
const places: Record<TermsType, (country: string, language: string) => string[]> = {
  policy: (country) => ['countries', country, 'terms'],
  refund: (country) => ['countries', country, 'refund-terms'],
  refundpolicy: (country) => ['countries', country, 'delection-terms'],
  deletion: (country) => ['countries', country, 'delection-terms'],
  s2e: (country, language) => ['terms-s2e', country, language],
  kstar: () => ['ksta', 'tnc_ksta'],
};

/** China's texts come with the settings; the page itself has the one about deletion. */
function inSettings(type: TermsType, app: AppSettings, country: CountrySettings, language: string): unknown {
  const programme = country['terms-s2e'];
  if (type === 'policy') return country.policy;
  if (type === 'refund' || type === 'refundpolicy') return app.refundpolicy;
  if (type === 's2e') return programme?.[language] ?? programme?.['English'];
  return '';
}

/** The operator's terms and policies, as formatted texts. */
@Injectable({ providedIn: 'root' })
export class TermsTexts {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly database = inject(RealtimeDatabase);
  private readonly chinaStore = inject(ChinaDataService);

  /** Empty until the text is there, and where there is none. */
  text(type: TermsType): Observable<string> {
    const source = this.edition.is('china') ? this.fromSettings(type) : this.fromDatabase(type);
    return source.pipe(map((text) => (typeof text === 'string' ? text : '')));
  }

  private fromSettings(type: TermsType): Observable<unknown> {
    const { appSettings, countrySettings } = this.chinaStore;
    return combineLatest([appSettings, countrySettings]).pipe(
      map(([app, country]) => inSettings(type, app, country, this.languages.current())),
      distinctUntilChanged(),
    );
  }

  private fromDatabase(type: TermsType): Observable<unknown> {
    const place = places[type](this.edition.country(), this.languages.current());
    return defer(() => this.database.get(dbPath(...place))).pipe(catchError(() => of('')));
  }
}
