import { Component, InjectionToken, computed, inject, input } from '@angular/core';
import { wholeNumber } from '../../core/texts/figures';

/** What the gems are called. A page can provide a name of its own. */
export const gemName = new InjectionToken('gemName', { factory: () => 'K GEM' });

export function gemsInWords(amount: number, name = 'K GEM'): string {
  return `${wholeNumber(amount)}\u00a0${name}`;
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
  protected readonly unit = inject(gemName);
  protected readonly figure = computed(() => wholeNumber(this.amount()));
}
