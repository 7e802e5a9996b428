import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { Point } from '../../ui/point';
import { Points } from './product';

/** A price in points, with the coin of its currency; nothing where there is no price. */
@Component({
  selector: 'app-points-price',
  imports: [DecimalPipe, Point],
  template: `
    <ui-point [coin]="points()" />
    {{ amount() | number: '1.0-0' }}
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
  `,
  host: { '[style.display]': "amount() == null ? 'none' : null" },
})
export class PointsPrice {
  readonly amount = input.required<number | undefined>();
  readonly points = input.required<Points>();
}
