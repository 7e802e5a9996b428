/*
 * Gathers what the page tells about the guest's SVIP level: the rewards of that level, the balance
 * and the gems still to go. The page keeps no state of its own; its figures are computed from
 * signals of shared services and follow when those change.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trophy, walletOutline } from 'ionicons/icons';
import { Edition } from '../../../core/edition';
import { Places } from '../../../core/navigation/places';
import { Standing } from '../../../shared/people/standing';
import { OwnSvip } from '../../../shared/people/svip-place';
import { Close } from '../../../ui/close';
import { Gem } from '../../../ui/gem';
import { StageLight } from '../../../ui/stage-light';
import { SvipRewardTile } from '../svip-reward-tile';

/** Celebrates a new SVIP level: what it brings, and what the next one takes. */
@Component({
  selector: 'app-topup-level',
  imports: [Close, DecimalPipe, Gem, IonContent, IonIcon, SvipRewardTile, StageLight, TranslatePipe],
  templateUrl: './topup-level.page.html',
  styleUrl: './topup-level.page.css',
})
export class TopupLevelPage {
  private readonly edition = inject(Edition);
  protected readonly places = inject(Places);
  private readonly levels = inject(Standing).svipLevels;
  protected readonly isChina = this.edition.is('china');
  protected readonly balance = this.edition.store.kgemBalance.signal;
  protected readonly place = inject(OwnSvip).place;
  /** Gems that the next level still takes. */
  protected readonly left = computed(() => {
    // With a goal of 500 and 620 gathered this gives 0, not -120. A goal that is missing or 0 is
    // handed on as it is, without any subtraction.
    const { goal, gathered } = this.place();
    return goal && Math.max(goal - gathered, 0);
  });
  /**
   * The list is empty as long as the table has no entry for the guest's level.
   */
  protected readonly rewards = computed(
    () => this.levels().find(({ level }) => level === this.place().level)?.items ?? [],
  );

  constructor() {
    addIcons({ trophy, walletOutline });
  }
}
