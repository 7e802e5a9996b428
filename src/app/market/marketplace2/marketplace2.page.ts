/*
 * Lets guests browse products by the kind of points they pay with. The chosen tab decides the
 * points, and these decide which of the country's two switches tells whether anything is sold.
 * Category and keyword are kept here as signals, next to balances and settings that are read
 * straight from the edition's store, so a change there shows without a reload. Shelves is provided
 * by the page, so it lives and ends with it.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { constructOutline, helpCircleOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { BagButton } from '../../shared/market/bag-button';
import { PointsHelp } from '../../shared/market/points-help';
import { pointsHelp } from '../../shared/market/points-help-lines';
import { Points } from '../../shared/market/product';
import { ProductShelf } from '../../shared/market/product-shelf';
import { Shelves } from '../../shared/market/shelves';
import { Balance } from '../../ui/balance';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';

/** Where guests spend the points that they have earned. */
@Component({
  selector: 'app-marketplace2',
  imports: [
    BagButton,
    Balance,
    DayPipe,
    IonContent,
    IonIcon,
    PageHeader,
    Placeholder,
    PointsHelp,
    ProductShelf,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './marketplace2.page.html',
  styleUrl: './marketplace2.page.css',
  providers: [Shelves],
})
export class Marketplace2Page {
  private readonly edition = inject(Edition);
  protected readonly shelves = inject(Shelves);
  readonly back = injectClose(this.edition.tab('singearn'));

  /** The category to begin with. International edition. */
  readonly cat_name = input<string>();
  /**
   * Can be set to another category, yet a new cat_name puts it back to that name. China starts
   * with '' whatever cat_name says.
   */
  protected readonly category = linkedSignal(() => (this.edition.is('china') ? '' : (this.cat_name() ?? '')));
  protected readonly keyword = signal('');
  /**
   * Set from the start, so help has K POINT to work with before anything is tapped.
   */
  protected readonly explained = signal<Points | undefined>('kpoint');
  protected readonly help = pointsHelp(this.explained);

  protected readonly tab = signal<string>('kpoint');
  /**
   * The cast holds as long as the tabs below have no values other than the names of points.
   */
  protected readonly points = computed(() => this.tab() as Points);
  protected readonly tabs = [
    { value: 'kpoint', label: 'K POINT' },
    { value: 'hpoint', label: 'HONOR POINT' },
  ];

  private readonly store = this.edition.store;
  protected readonly user = this.edition.user.signal;
  protected readonly country = this.store.countrySettings.signal;
  protected readonly kpoints = this.store.kpointBalance.signal;
  protected readonly hpoints = this.store.hpointBalance.signal;
  protected readonly earns = computed(() => isOn(this.country().sing_2_earn));
  /** Undefined until the country has said whether it sells for these points. */
  protected readonly isSelling = computed(() => {
    // With the tab 'hpoint', showHPmarket counts and showKPmarket is ignored. The loose comparison
    // takes null like undefined: not told yet is kept apart from switched off, so the page need
    // not claim that nothing is sold while it waits.
    const { showKPmarket, showHPmarket } = this.country();
    const shown = this.points() === 'kpoint' ? showKPmarket : showHPmarket;
    return shown == null ? undefined : isOn(shown);
  });

  constructor() {
    addIcons({ constructOutline, helpCircleOutline });
  }
}
