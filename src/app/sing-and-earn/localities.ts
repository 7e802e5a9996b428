import { Injectable, computed, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';

interface State {
  name: string;
  isoCode: string;
  countryCode: string;
}

interface City {
  name: string;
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

  citiesOf({ isoCode }: State): Observable<string[]> {
    return this.read<City>('cities').pipe(
      map((all) => all.filter(({ state_code }) => state_code === isoCode).map(({ name }) => name)),
    );
  }

  private read<T>(name: string): Observable<T[]> {
    const file = defer(() => this.backend.get<Record<string, T>>(`assets/state_city/${name}.json`));
    return file.pipe(map((records) => Object.values(records)));
  }
}
