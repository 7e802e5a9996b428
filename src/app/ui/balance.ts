import { Component, booleanAttribute, computed, input } from '@angular/core';
import { wholeNumber } from '../core/texts/figures';
import { Gem } from './gem';
import { Point } from './point';

/**
 * What somebody has of one of the house's currencies, on a button that leads to more of it. The button's words
 * name points; a `note` follows the sum, and what is `more` at the end.
 */
@Component({
  selector: 'button[uiBalance]',
  imports: [Gem, Point],
  template: `
    @let coin = uiBalance();
    @if (coin === 'kgem') {
      <ui-gem [attr.aria-hidden]="named() || null" />
    } @else {
      <ui-point [coin]="coin" aria-hidden="true" />
    }
    <span class="what">
      <span class="name"><ng-content /></span>
      <strong class="figures">{{ figure() }}</strong>&ngsp;<ng-content select="[note]" />
    </span>
    <ng-content select="[more]" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 54px;
      padding: 7px 12px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    ui-gem,
    ui-point {
      font-size: 1.125rem;
    }
    .what {
      flex: 1;
      min-width: 0;
      line-height: 1.25;
    }
    /* As wide as the sum needs, whatever the name. */
    .name {
      display: block;
      width: 0;
      min-width: 100%;
      overflow: hidden;
      font-size: 0.75rem;
      text-overflow: ellipsis;
      white-space: nowrap;
      color: var(--text-2);
    }
    strong {
      font-weight: 700;
      white-space: nowrap;
    }
    strong:empty {
      display: inline-block;
      width: 3em;
      height: 0.8em;
      border-radius: 6px;
      background: var(--line);
    }
  `,
  host: { type: 'button' },
})
export class Balance {
  readonly uiBalance = input.required<'kgem' | 'kpoint' | 'hpoint'>();
  /** The button's words name gems, too. */
  readonly named = input(false, { transform: booleanAttribute });
  /** A number is shown whole; a text, such as a sum of money, as it is. An empty one is still to come. */
  readonly amount = input<number | string>(0);
  protected readonly figure = computed(() => {
    const amount = this.amount();
    return typeof amount === 'number' ? wholeNumber(amount) : amount;
  });
}
