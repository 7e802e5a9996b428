import { Injectable, computed, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { TextByLanguage } from '../core/records/settings';

/** `name` is what is sent; a language can have its own. */
interface Locality {
  name: string;
  names?: TextByLanguage;
}

interface State extends Locality {
  isoCode: string;
  countryCode: string;
}

interface City extends Locality {
  state_code: string;
}

/** The states of the guest's country and their cities, for a registered address. */
@Injectable({ providedIn: 'root' })
export class Localities {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);

  /** Undefined until the countries are known. */
  readonly country = computed(() => {
    const countries = this.edition.store.countriesInfo.signal();
    return countries.find(({ key }) => key === this.edition.country())?.country_code;
  });

  statesOf(country: string): Observable<State[]> {
    return this.read<State>('states').pipe(
      map((all) => all.filter(({ countryCode }) => countryCode === country)),
    );
  }

  citiesOf({ isoCode }: State): Observable<City[]> {
    return this.read<City>('cities').pipe(
      map((all) => all.filter(({ state_code }) => state_code === isoCode)),
    );
  }

  /** As the guest reads it. */
  textOf({ name, names }: Locality): string {
    const language = this.edition.store.language.signal();
    return names?.[language === 'Cantonese' ? 'Traditional' : language] ?? name;
  }

  private read<T>(name: string): Observable<T[]> {
    const file = defer(() => this.backend.get<Record<string, T>>(`assets/state_city/${name}.json`));
    return file.pipe(map((records) => Object.values(records)));
  }
}
