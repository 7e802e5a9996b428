/*
 * Lays out name, price and capacity in three columns below a heading row, into which the parent
 * can put content of its own.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The package of a party in three figures. */
@Component({
  selector: 'app-package-card',
  imports: [TranslatePipe],
  template: `
    <div class="head">
      <strong>{{ 'party.Your package' | translate }}</strong>
      <ng-content />
    </div>
    <span
      ><i class="second small-text">{{ 'party.Package' | translate }}</i> {{ name() }}</span
    >
    <span class="figures"
      ><i class="second small-text">{{ 'party.Price' | translate }}</i> {{ price() }}</span
    >
    <span class="figures"
      ><i class="second small-text">{{ 'party.Capacity' | translate }}</i> {{ capacity() }}</span
    >
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 2fr 1fr 1fr;
      gap: 8px 12px;
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .head {
      grid-column: 1 / -1;
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    i {
      display: block;
      font-style: normal;
    }
  `,
})
export class PackageCard {
  /**
   * None of the three inputs is required: one that is not set leaves its label with nothing beside
   * it.
   */
  readonly name = input<string>();
  /**
   * Shown as the bare number, without currency or grouping: 1200 reads "1200", unlike the text
   * that `priceText` makes.
   */
  readonly price = input<number>();
  readonly capacity = input<number>();
}
