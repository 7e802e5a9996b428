import { Injectable, inject } from '@angular/core';
import { apiBaseUrl, chinaApiBaseUrl } from '../../environments/environment';
import { ChinaDabboService } from './helper/china-dabbo.service';
import { DabboService } from './helper/dabbo.service';
import { ChinaDataService } from './session/china-data.service';
import { DataService } from './session/data.service';

export type EditionName = 'international' | 'china';

/**
 * What tells the two editions apart. The running edition is settled before the first page opens, and
 * changing it reloads the app, so a page may read this once.
 */
@Injectable({ providedIn: 'root' })
export class Edition {
  private readonly international = inject(DataService);
  private readonly china = inject(ChinaDataService);
  private readonly internationalHelper = inject(DabboService);
  private readonly chinaHelper = inject(ChinaDabboService);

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

  /** The shared helpers of the running edition. */
  get helper(): DabboService | ChinaDabboService {
    return this.is('china') ? this.chinaHelper : this.internationalHelper;
  }

  /** Base of the application backend. */
  get api(): string {
    return this.is('china') ? chinaApiBaseUrl : apiBaseUrl;
  }

  country(): string {
    return localStorage.getItem('k_country') || (this.is('china') ? 'china' : 'malaysia');
  }

  /** The running edition's route to a screen that both editions have. */
  path(route: string): string {
    return this.is('china') ? `china-${route}` : route;
  }
}
