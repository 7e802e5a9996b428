import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline, trophy } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { goBack } from '../../../core/navigation/go-back';
import { Places } from '../../../core/navigation/places';
import { SvipLevel } from '../../../core/records/user';
import { DayPipe } from '../../../core/texts/day';
import { Standing } from '../../../shared/people/standing';
import { OwnSvip } from '../../../shared/people/svip-place';
import { Gem } from '../../../ui/gem';
import { PageHeader } from '../../../ui/page-header';
import { SvipRewardTile } from '../svip-reward-tile';

/** China's highest level but for the hidden ones: its way on is not shown. */
const lastShown = 5;

/** The ladder of the SVIP levels, and how far up the guest is. */
@Component({
  selector: 'app-topup-milestone',
  imports: [DayPipe, DecimalPipe, Gem, IonContent, IonIcon, PageHeader, SvipRewardTile, TranslatePipe],
  templateUrl: './topup-milestone.page.html',
  styleUrl: './topup-milestone.page.css',
})
export class TopupMilestonePage {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  protected readonly places = inject(Places);
  private readonly table = inject(Standing).svipLevels;
  protected readonly isChina = this.edition.is('china');
  protected readonly place = inject(OwnSvip).place;

  protected readonly levels = computed(() => listed(this.table(), this.isChina, this.place().level));
  /** Of the bar, in percent. */
  protected readonly progress = computed(() => this.share(this.place().gathered));
  /** Where the sum stands that keeps the level: in China always in the middle. */
  protected readonly keepsAt = computed(() => (this.isChina ? 50 : this.share(this.place().maintain)));
  protected readonly hasNext = computed(
    () => !this.place().isTop && !(this.isChina && this.place().level === lastShown),
  );

  constructor() {
    addIcons({ informationCircleOutline, trophy });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.path('package2'));
  }

  private share(gems = 0): number {
    const { goal } = this.place();
    return goal ? Math.max(0, Math.min(100, (gems / goal) * 100)) : 0;
  }
}

/** The levels above the one that everybody has. */
function listed(table: SvipLevel[], isChina: boolean, own: number): SvipLevel[] {
  if (!isChina) return table.slice(table.findIndex(({ key }) => key === 'level0') + 1);
  return table
    .filter(({ level }) => level !== 0)
    .map((entry) => ({ ...entry, achieved: entry.level <= own }));
}
