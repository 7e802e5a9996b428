import { Injectable, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition, storedCountry } from '../core/edition';
import { regions, storedRegion } from '../core/region';

/** The edition that the guest has chosen. Another choice starts the app anew. */
@Injectable({ providedIn: 'root' })
export class RegionChoice {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly settings = this.edition.store.appSettings.signal;

  /** The settings may close the way into the China edition, never the way out of it. */
  readonly isOpen = computed(() => this.edition.is('china') || !!this.settings().showRegion);

  get current(): string {
    return regions[this.edition.name];
  }

  async changeglobal(region: string): Promise<void> {
    if (region === this.current) return;
    // The international edition begins here; the China edition puts its own country in place.
    storedCountry.write('malaysia');
    storedRegion.write(region);
    await this.nav.navigateRoot('/');
    location.reload();
  }
}
