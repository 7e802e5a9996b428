import { AbstractType, Injectable, Provider, Type, inject } from '@angular/core';
import { apiBaseUrl, chinaApiBaseUrl } from '../../environments/environment';
import { storedText } from '../device/storage';
import { Held } from './held';
import { UserInfo } from './records/user';
import { regions } from './region';
import { ChinaDataService } from './session/china-data.service';
import { DataService } from './session/data.service';

export type EditionName = keyof typeof regions;

/** The country that the guest of the international edition has chosen, or was found in. */
export const storedCountry = storedText('k_country');

/**
 * What tells the two editions apart. The running edition is known from the first script on, and changing it starts
 * the app anew, so pages and services may read this once.
 */
@Injectable({ providedIn: 'root' })
export class Edition {
  private readonly international = inject(DataService);
  private readonly china = inject(ChinaDataService);

  get name(): EditionName {
    return this.international.isInternational ? 'international' : 'china';
  }

  is(name: EditionName): boolean {
    return this.name === name;
  }

  /** The state store of the running edition. */
  get store(): DataService | ChinaDataService {
    return this.is('china') ? this.china : this.international;
  }

  /** The guest's record, as the backend of the edition has it. */
  get user(): Held<UserInfo> {
    return this.store.user;
  }

  /** Base of the application backend. */
  get api(): string {
    return this.is('china') ? chinaApiBaseUrl : apiBaseUrl;
  }

  /** The China edition has one country, whatever is stored. */
  country(): string {
    return this.is('china') ? 'china' : storedCountry.read() || 'malaysia';
  }

  /** The running edition's route to a screen that both editions have. */
  path(route: string): string {
    return this.is('china') ? `china-${route}` : route;
  }

  /** The same for a tab of the outlet visit. */
  tab(name: string): string {
    return `${this.path('tabs')}/${this.path(name)}`;
  }
}

/** Provides the running edition's variant of a service. */
export function byEdition<T>(provide: AbstractType<T>, variants: Record<EditionName, Type<T>>): Provider {
  return [
    variants.international,
    variants.china,
    { provide, useFactory: () => inject(variants[inject(Edition).name]) },
  ];
}
