/*
 * Gathers what the SVIP sheet's template shows: the list of levels, the guest's own place and the
 * progress to the next level. Everything is derived from Standing and OwnSvip by signals, so the
 * sheet holds no state of its own.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trophy } from 'ionicons/icons';
import { Standing } from '../../../shared/people/standing';
import { OwnSvip } from '../../../shared/people/svip-place';
import { Places } from '../../../core/navigation/places';
import { DayPipe } from '../../../core/texts/day';
import { shortNumber } from '../../../core/texts/figures';
import { injectClose } from '../../../core/overlays/sheets';

/** An SVIP's level and the way to the next; for others, what the levels are. China edition. */
@Component({
  selector: 'app-svip-sheet',
  imports: [DayPipe, IonIcon, TranslatePipe],
  templateUrl: './svip-sheet.html',
  styleUrl: './svip-sheet.css',
})
export class SvipSheet {
  protected readonly close = injectClose();
  private readonly places = inject(Places);
  protected readonly standing = inject(Standing);

  /**
   * Level 0 is left out of the list.
   */
  protected readonly levels = computed(() => this.standing.svipLevels().filter(({ level }) => level > 0));
  protected readonly place = inject(OwnSvip).place;
  /** Undefined on the highest level. */
  protected readonly next = computed(() => {
    // A missing or zero goal ends here too, which keeps the division below from a zero. Progress
    // stays within 0 and 1: 750 of 1000 gives 0.75, and 1200 of 1000 gives 1.
    const { gathered, goal, isTop } = this.place();
    if (!goal || isTop) return undefined;
    return { gems: shortNumber(goal, 'sum'), progress: Math.max(0, Math.min(1, gathered / goal)) };
  });

  constructor() {
    addIcons({ trophy });
  }

  protected async leaveFor(route: string): Promise<void> {
    // The sheet is closed before the new page opens, so it does not stay above it.
    await this.close();
    await this.places.open(route);
  }
}
