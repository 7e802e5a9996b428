import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { Points } from './product';

/** A price in points, with the coin of its currency; nothing where there is no price. */
@Component({
  selector: 'app-points-price',
  imports: [DecimalPipe],
  template: `
    <i aria-hidden="true"></i>
    {{ amount() | number: '1.0-0' }}
    <span class="unseen">{{ points() === 'kpoint' ? 'K POINT' : 'HONOR POINT' }}</span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 0.35em;
      font-weight: 700;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
    i {
      flex: none;
      width: 1em;
      height: 1em;
      border-radius: 50%;
      background: radial-gradient(circle at 35% 30%, #fff8, transparent 60%), var(--coin);
      box-shadow: inset 0 0 0 0.12em #0002;
    }
  `,
  host: {
    '[style.--coin]': "'var(--' + points() + ')'",
    '[style.display]': "amount() == null ? 'none' : null",
  },
})
export class PointsPrice {
  readonly amount = input.required<number | undefined>();
  readonly points = input.required<Points>();
}
