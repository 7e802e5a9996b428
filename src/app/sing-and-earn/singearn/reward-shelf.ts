import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { PartnerSite } from '../../shared/market/partner-site';
import { wantedProducts } from '../../shared/market/product';
import { ProductCard } from '../../shared/market/product-card';
import { ProductDoor } from '../../shared/market/product-door';
import { Shelves } from '../../shared/market/shelves';
import { ChoiceChips } from '../../ui/choice-chips';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';

/** All that points buy, of whichever kind they are. */
@Component({
  selector: 'app-reward-shelf',
  imports: [ChoiceChips, Placeholder, ProductCard, SearchField, TranslatePipe],
  providers: [Shelves],
  template: `
    <h2>{{ 'marketplacereward.Marketplace' | translate }}</h2>
    <ui-search-field [(value)]="keyword" [placeholder]="'marketplace.Search' | translate" />
    @if (country().prestoMarket && country().prestoBanner; as banner) {
      <button type="button" class="banner" (click)="partner.open()">
        <img [src]="banner" [alt]="'marketplace.Partner rewards' | translate" />
      </button>
    }
    @if (shelves.categories().length) {
      <ui-choice-chips
        [all]="hasAll ? ('marketplace.All' | translate) : ''"
        [choices]="shelves.categories()"
        [(value)]="category"
      />
    }
    <div class="grid">
      @for (product of products(); track product.points + product.key) {
        <button [appProductCard]="product" (click)="door.open(product)">{{ product.title }}</button>
      }
    </div>
    @if (!products().length) {
      <ui-placeholder
        icon="bag-handle"
        nothing="marketplace.Nothing found"
        [state]="shelves.state('kpoint')"
        (again)="shelves.again()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 14px;
    }
    .banner img {
      display: block;
      width: 100%;
      border-radius: var(--corner-m);
    }
    .grid {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 12px;
    }
  `,
})
export class RewardShelf {
  private readonly edition = inject(Edition);
  private readonly isChina = this.edition.is('china');
  protected readonly door = inject(ProductDoor);
  protected readonly partner = inject(PartnerSite);
  protected readonly shelves = inject(Shelves);

  /** The category to begin with. */
  readonly first = input('');

  protected readonly country = this.edition.store.countrySettings.signal;
  protected readonly hasAll = this.edition.country() !== 'hongkong';
  protected readonly keyword = signal('');
  protected readonly category = linkedSignal(
    () => this.first() || (this.hasAll ? '' : (this.shelves.categories()[0]?.value ?? '')),
  );

  private readonly all = computed(() => {
    const { kpoint, hpoint } = this.shelves.products();
    if (!this.isChina) return [...kpoint, ...hpoint].sort((a, b) => (a.price ?? 0) - (b.price ?? 0));
    // Its one list holds both kinds.
    return kpoint.map((product) => ({
      ...product,
      points: product.record.payment_method === 'kpoint' ? ('kpoint' as const) : ('hpoint' as const),
    }));
  });
  protected readonly products = computed(() => wantedProducts(this.all(), this.keyword(), this.category()));
}
