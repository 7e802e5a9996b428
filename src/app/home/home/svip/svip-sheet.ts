import { DatePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trophy } from 'ionicons/icons';
import { deriveSvipFields } from '../../../core/user/levels';
import { Guest } from '../../../core/user/guest';
import { Standing } from '../../../shared/people/standing';
import { Places } from '../../../core/navigation/places';
import { shortNumber } from '../../../core/helper/formats';
import { injectClose } from '../../../core/overlays/sheets';

const graceMs = 30 * 86_400_000;

/** An SVIP's level and the way to the next; for others, what the levels are. China edition. */
@Component({
  selector: 'app-svip-sheet',
  imports: [DatePipe, IonIcon, TranslatePipe],
  templateUrl: './svip-sheet.html',
  styleUrl: './svip-sheet.css',
})
export class SvipSheet {
  private readonly close = injectClose();
  private readonly places = inject(Places);
  private readonly user = inject(Guest).user;
  protected readonly standing = inject(Standing);

  protected readonly levels = computed(() => this.standing.svipLevels().filter(({ level }) => level > 0));
  protected readonly keptUntil = computed(() => (this.user().svip_expiry ?? 0) + graceMs);
  /** Undefined on the highest level. */
  protected readonly next = computed(() => {
    const fields = deriveSvipFields(this.standing.svipLevel(), this.standing.svipLevels());
    const { svip_next_level_kgem: gap = 0, svip_current_level_kgem: from = 0, svip_max_level } = fields ?? {};
    if (!gap || svip_max_level) return undefined;
    const gathered = (this.user().svip?.svip_total_kgem ?? this.user().svip_total_kgem ?? 0) - from;
    return { gems: shortNumber(gap, 'sum'), progress: Math.max(0, Math.min(1, gathered / gap)) };
  });

  constructor() {
    addIcons({ trophy });
  }

  protected async leaveFor(route: string): Promise<void> {
    await this.close();
    await this.places.open(route);
  }
}
