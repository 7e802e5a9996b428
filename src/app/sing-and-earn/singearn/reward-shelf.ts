/*
 * Feeds the product shelf with products and a chosen category. Shelves is provided by this
 * component, so each instance has its own, and its lists reach the shelf through products.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { ProductShelf } from '../../shared/market/product-shelf';
import { Shelves } from '../../shared/market/shelves';

/** All that points buy, of whichever kind they are. */
@Component({
  selector: 'app-reward-shelf',
  imports: [ProductShelf, TranslatePipe],
  providers: [Shelves],
  template: `
    <h2>{{ 'marketplacereward.Marketplace' | translate }}</h2>
    <app-product-shelf on="earning" [products]="products()" [hasAll]="hasAll" [(category)]="category" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 14px;
    }
  `,
})
export class RewardShelf {
  private readonly edition = inject(Edition);
  private readonly isChina = this.edition.is('china');
  private readonly shelves = inject(Shelves);

  /** The category to begin with. */
  readonly first = input('');

  protected readonly hasAll = this.edition.country() !== 'hongkong';
  /**
   * The shelf may write to it, and a change in what the function has read sets it back. A given
   * first wins; without one it is '' where all can be shown, and in Hong Kong the first category,
   * or '' until there are categories.
   */
  protected readonly category = linkedSignal(
    () => this.first() || (this.hasAll ? '' : (this.shelves.categories()[0]?.value ?? '')),
  );

  /**
   * Outside China both lists are spread into a new array, so sorting leaves the originals alone; a
   * missing price counts as 0 and moves to the front.
   */
  protected readonly products = computed(() => {
    const { kpoint, hpoint } = this.shelves.products();
    if (!this.isChina) return [...kpoint, ...hpoint].sort((a, b) => (a.price ?? 0) - (b.price ?? 0));
    // Its one list holds both kinds.
    return kpoint.map((product) => ({
      ...product,
      points: product.record.payment_method === 'kpoint' ? ('kpoint' as const) : ('hpoint' as const),
    }));
  });
}
