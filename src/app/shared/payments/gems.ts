import { Component, InjectionToken, Signal, computed, inject, input } from '@angular/core';
import { Edition } from '../../core/edition';
import { wholeNumber } from '../../core/texts/figures';

/** On one line. */
const usual = 'K\u00a0GEM';

/** What the gems are called. A page can provide a name of its own. */
export const gemName = new InjectionToken('gemName', { factory: () => usual });

/** As the country's settings have it, where the edition knows of other names. */
export function countryGemName(): Signal<string> {
  const edition = inject(Edition);
  const settings = edition.store.countrySettings.signal;
  return computed(() => (edition.is('china') && settings().currency?.kgem) || usual);
}

export function gemsInWords(amount: number, name = usual): string {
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
