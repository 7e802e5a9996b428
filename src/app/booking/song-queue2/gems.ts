/*
 * Prints an amount rounded to a whole number with its unit, so 1234.6 reads 1,235 in an English
 * locale.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Edition } from '../../core/edition';

/** An amount on the bill, in the words of the edition. */
@Component({
  selector: 'app-gems',
  imports: [DecimalPipe],
  template: `{{ sign() }}{{ amount() | number: '1.0-0' }}&nbsp;<small>{{ unit }}</small>`,
  styles: `
    :host {
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }
    small {
      font-size: 0.75em;
      font-weight: 600;
    }
  `,
})
export class Gems {
  readonly amount = input.required<number>();
  /**
   * Text put before the number; the amount itself is not changed by it.
   */
  readonly sign = input('');
  protected readonly unit = inject(Edition).is('china') ? 'K金币' : 'K GEM';
}
