/*
 * Derives what the sheet offers from its inputs: the outlets are divided into tabs by the rules of
 * the edition, and those of the chosen tab are narrowed by the keyword. Apart from that, the
 * nearest outlet may be singled out. These are computed signals, so setting the tab, the keyword
 * or an input is enough to bring them up to date.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { location, scanOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Franchise } from '../../core/records/settings';
import { AngelListEntry } from '../../shared/coaches/coaches';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { SheetHead } from '../../ui/sheet-head';
import { byDistance } from '../distance';
import { CoachRow } from './coach-row';
import { OutletTab, chinaOutletTabs, outletsMatching, outletTabs } from './outlet-tabs';

/**
 * In kilometres, compared with the rounded distance, so an outlet shown at 3 still counts.
 */
const likelyKm = 3;

/** The outlets to choose from. Closes with the one chosen, with "scan" for the QR scanner, or with nothing. */
@Component({
  selector: 'app-landing-modal',
  imports: [CoachRow, IonContent, IonIcon, Placeholder, SearchField, SheetHead, TranslatePipe],
  templateUrl: './landing-modal.page.html',
  styleUrl: './landing-modal.page.css',
})
export class LandingModalPage {
  private readonly edition = inject(Edition);
  readonly close = injectClose<Franchise | 'scan'>();
  private readonly nav = inject(NavController);

  readonly outlet = input<Franchise[]>([]);
  readonly coaches = input<AngelListEntry[]>([]);
  /** The guest. */
  readonly uid = input<string>();

  protected readonly isChina = this.edition.is('china');
  protected readonly outletTab = signal<OutletTab['name']>('karvio');
  protected readonly keyword = signal('');

  protected readonly tabs = computed(() =>
    this.isChina ? chinaOutletTabs(this.outlet()) : outletTabs(this.outlet(), this.edition.country()),
  );
  protected readonly found = computed(() => {
    // The international edition leaves out the certified tab when it has no partners; a tab that
    // is not there yields an empty list.
    const current = this.tabs().find(({ name }) => name === this.outletTab());
    return outletsMatching(current?.outlets ?? [], this.keyword());
  });

  /** Only the international list tells which outlet the guest may be at. */
  protected readonly likely = computed(() => {
    // Sorts a copy, because sort works in place and would reorder the array that the opener passed
    // in.
    const [nearest] = [...this.outlet()].sort(byDistance);
    // With no outlets, or a distance of 'N/A', Number gives NaN; the comparison is then false and
    // no outlet is singled out.
    return !this.isChina && Number(nearest?.distance) <= likelyKm ? nearest : undefined;
  });

  constructor() {
    addIcons({ location, scanOutline });
  }

  protected async leaveFor(route: string): Promise<void> {
    // Closing without a value tells the opener that nothing was chosen; the navigation starts only
    // after the close has resolved.
    await this.close();
    await this.nav.navigateForward(route);
  }

  /** In the China edition, 0 stands for an unknown distance. */
  protected showsDistance({ distance }: Franchise): boolean {
    return typeof distance === 'number' && (!this.isChina || distance > 0);
  }
}
