import { Component, input } from '@angular/core';
import { PartyPipe } from './words';

/** The package of a party in three figures. */
@Component({
  selector: 'app-package-card',
  imports: [PartyPipe],
  template: `
    <div class="head">
      <strong>{{ 'Your package' | party }}</strong>
      <ng-content />
    </div>
    <span
      ><i class="second small-text">{{ 'Package' | party }}</i> {{ name() }}</span
    >
    <span class="figures"
      ><i class="second small-text">{{ 'Price' | party }}</i> {{ price() }}</span
    >
    <span class="figures"
      ><i class="second small-text">{{ 'Capacity' | party }}</i> {{ capacity() }}</span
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
  readonly name = input<string>();
  readonly price = input<number>();
  readonly capacity = input<number>();
}
