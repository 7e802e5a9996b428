/*
 * Shows the rewards of a claimed day as tiles, with one button that closes the sheet. Whoever
 * opens it passes the rewards as the account service gave them, and `claimTiles` turns them into
 * what the tiles display.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { RewardTiles } from '../payments/reward-tiles';
import { ClaimReward, claimTiles } from './claim-rewards';

/** What a day of the subscription has brought. */
@Component({
  selector: 'app-claim-sheet',
  imports: [RewardTiles, TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ "new_subscription.You've received" | translate }}</h2>
      <app-reward-tiles [tiles]="tiles()" />
      <button type="button" class="spot" (click)="close()">{{ 'new_subscription.Okay' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      align-items: center;
      text-align: center;
    }
    button {
      align-self: stretch;
    }
  `,
})
export class ClaimSheet {
  readonly rewards = input<ClaimReward[]>([]);
  /**
   * Follows the input: a value of 50 reads "+50", but a voucher reads "+1" whatever its value.
   */
  protected readonly tiles = computed(() => claimTiles(this.rewards()));
  readonly close = injectClose();
}
