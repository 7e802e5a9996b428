/*
 * Draws one reward with its photo, translated name and quantity, and an icon for whether the guest
 * has got that far. The state is at once the condition, the class and the choice of the icon. The
 * icon has to stay the first element, since the style that dims a reward still ahead reaches only
 * the siblings after it.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, lockClosed } from 'ionicons/icons';
import { SvipReward } from '../../core/records/user';

/** One thing that comes with an SVIP level. */
@Component({
  selector: 'app-svip-reward-tile',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (state(); as state) {
      <ion-icon
        [class]="state"
        [name]="state === 'reached' ? 'checkmark-circle' : 'lock-closed'"
        aria-hidden="true"
      />
    }
    <img [src]="reward().photo" alt="" loading="lazy" />
    <span>{{ 'svip.' + reward().name | translate }}</span>
    @if (reward().qty; as qty) {
      <strong class="figures">x{{ qty }}</strong>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      justify-items: center;
      align-content: start;
      gap: 6px;
      padding: 14px 10px;
      border-radius: var(--corner-m);
      background: var(--raised);
      font-size: 0.8125rem;
      text-align: center;
      text-wrap: balance;
    }
    img {
      height: 44px;
    }
    ion-icon {
      position: absolute;
      top: 8px;
      right: 8px;
    }
    .reached {
      color: var(--done);
    }
    .ahead {
      color: var(--text-2);
    }
    .ahead ~ * {
      opacity: 0.55;
    }
  `,
})
export class SvipRewardTile {
  /**
   * A quantity that is missing or 0 leaves out the count.
   */
  readonly reward = input.required<SvipReward>();
  /**
   * Left unset, the tile has neither icon nor dimming.
   */
  readonly state = input<'reached' | 'ahead'>();

  constructor() {
    // Registered here under the names that the template uses, 'checkmark-circle' and
    // 'lock-closed'.
    addIcons({ checkmarkCircle, lockClosed });
  }
}
