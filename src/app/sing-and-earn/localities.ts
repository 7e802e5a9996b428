import { Injectable, inject } from '@angular/core';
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

  async states(): Promise<State[]> {
    const key = this.edition.country();
    const country = this.edition.store.countriesInfo.value.find((one) => one.key === key);
    const all = await this.read<State>('states');
    return all.filter(({ countryCode }) => countryCode === country?.country_code);
  }

  async citiesOf({ isoCode }: State): Promise<string[]> {
    const all = await this.read<City>('cities');
    return all.filter(({ state_code }) => state_code === isoCode).map(({ name }) => name);
  }

  private async read<T>(name: string): Promise<T[]> {
    return Object.values(await this.backend.get<Record<string, T>>(`assets/state_city/${name}.json`));
  }
}
