/*
 * Shows one collected bonus as a row with its date and amount. The amount has at most one decimal,
 * so 12.34 is written as +12.3.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DayPipe } from '../core/texts/day';
import { Point } from '../ui/point';
import { GuildBonusReward } from './bonus-reward';
import { timeOf } from './time-of';

/** A bonus that the guest has collected. */
@Component({
  selector: 'app-reward-row',
  imports: [DayPipe, DecimalPipe, Point, TranslatePipe],
  template: `
    <ui-point />
    <span>
      <strong>{{ 'guild.Bonus Reward' | translate }}</strong>
      <small class="figures">{{ date() | day: 'time' }}</small>
    </span>
    <b class="figures">+{{ reward().bonus | number: '1.0-1' }}</b>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 66px;
      border-bottom: 1px solid var(--line);
    }
    ui-point {
      font-size: 2.25rem;
    }
    span {
      flex: 1;
      display: grid;
    }
    small {
      font-size: var(--size-small);
      color: var(--text-2);
    }
    b {
      color: var(--kpoint);
    }
  `,
})
export class RewardRow {
  readonly reward = input.required<GuildBonusReward>();
  /**
   * timeOf turns the text '1700000000000' into that number of ms and lets Date parse a text such
   * as '2024-01-01'. A date that cannot be read becomes undefined.
   */
  protected readonly date = computed(() => timeOf(this.reward().actiondate));
}
