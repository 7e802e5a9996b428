import { Component, computed, inject, input } from '@angular/core';
import { Edition } from '../../core/edition';
import { wholeNumber } from '../../core/texts/figures';

/** An amount of gems in the words of the edition. */
export function gemsInWords(amount: number, edition: Edition): string {
  return `${wholeNumber(amount)}\u00a0${unitOf(edition)}`;
}

function unitOf(edition: Edition): string {
  return edition.is('china') ? 'K金币' : 'K GEM';
}

/** The same with a small unit. */
@Component({
  selector: 'app-gems',
  template: `{{ sign() }}{{ figure() }}&nbsp;<small>{{ unit }}</small>`,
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
  readonly sign = input('');
  protected readonly unit = unitOf(inject(Edition));
  protected readonly figure = computed(() => wholeNumber(this.amount()));
}
