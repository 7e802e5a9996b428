import { Injectable, inject } from '@angular/core';
import { storedText } from '../../device/storage';
import { Edition } from '../edition';
import { DatabasePath, dbPath } from '../realtime/database-path';
import { Franchise } from '../records/settings';

/** The outlet of the last check-in: its `id` in the international edition, its `key` in China. */
export const storedOutlet = storedText('location');

/** Where the guest is: the country, and the outlet of the last check-in. */
@Injectable({ providedIn: 'root' })
export class Here {
  private readonly edition = inject(Edition);

  get country(): string {
    return this.edition.country();
  }

  /** Empty before the first check-in. */
  get location(): string {
    return storedOutlet.read();
  }

  /** What is known of an outlet, which is named as `location` names it. */
  outlet(location = this.location): Franchise | undefined {
    const name = this.edition.is('china') ? 'key' : 'id';
    return this.edition.store.franchisesInfo.signal().find((outlet) => outlet[name] === location);
  }

  /** As requests name the place. */
  place(): { country: string; location: string } {
    return { country: this.country, location: this.location };
  }

  /** A node of the realtime database below the country's own. */
  ofCountry(...keys: string[]): DatabasePath {
    return dbPath('countries', this.country, ...keys);
  }

  /** A node below the outlet's own; throws where there is no outlet. */
  ofOutlet(...keys: string[]): DatabasePath {
    return this.ofCountry('outlets', this.location, ...keys);
  }
}
