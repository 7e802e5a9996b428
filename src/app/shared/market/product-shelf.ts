/*
 * Narrows the products given by the parent to those that match keyword and category, and draws
 * them as cards whose tap goes to ProductDoor. The products come in as an input, while categories,
 * loading state and the retry come from Shelves, so both must be about the same points. When
 * nothing is left to show, the placeholder takes the place of the grid and its state tells loading
 * from an empty result.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bagHandle } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { ChoiceChips } from '../../ui/choice-chips';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { PartnerSite } from './partner-site';
import { Points, ShelfProduct, wantedProducts } from './product';
import { ProductCard } from './product-card';
import { ProductDoor } from './product-door';
import { Shelves } from './shelves';

/** What points buy, with a search. What K POINT buys has categories. */
@Component({
  selector: 'app-product-shelf',
  imports: [ChoiceChips, Placeholder, ProductCard, SearchField, TranslatePipe],
  template: `
    <ui-search-field [(value)]="keyword" [placeholder]="'marketplace.Search' | translate" />
    @if (country().prestoMarket && country().prestoBanner; as banner) {
      <button type="button" class="banner" (click)="partner.open(on())">
        <img [src]="banner" [alt]="'marketplace.Partner rewards' | translate" />
      </button>
    }
    @if (points() === 'kpoint' && shelves.categories().length) {
      <ui-choice-chips
        [all]="hasAll() ? ('marketplace.All' | translate) : ''"
        [choices]="shelves.categories()"
        [(value)]="category"
      />
    }
    <div class="grid">
      @for (product of wanted(); track product.points + product.key) {
        <button [appProductCard]="product" (click)="door.open(product)">{{ product.title }}</button>
      }
    </div>
    @if (!wanted().length) {
      <ui-placeholder
        icon="bag-handle"
        nothing="marketplace.Nothing found"
        [state]="shelves.state(points())"
        (again)="shelves.again()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .banner img {
      display: block;
      width: 100%;
      /* Its place is kept until it is there: the products would move away under the finger. */
      aspect-ratio: auto 35 / 12;
      border-radius: var(--corner-m);
    }
    .grid {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 12px;
    }
  `,
})
export class ProductShelf {
  protected readonly door = inject(ProductDoor);
  protected readonly partner = inject(PartnerSite);
  /**
   * Has no provider of its own in the root, so a page above this component must provide it.
   */
  protected readonly shelves = inject(Shelves);

  /**
   * The same key may occur in both currencies, which is why the template tracks points and key
   * together.
   */
  readonly products = input.required<ShelfProduct[]>();
  readonly points = input<Points>('kpoint');
  /** The tab that it stands on. */
  readonly on = input<'earning' | 'market'>('market');
  /** Whether all categories can be seen together. */
  readonly hasAll = input(true);
  /** Empty for all. */
  readonly category = model('');
  /**
   * A two-way value like category, so a parent can set or keep the search.
   */
  readonly keyword = model('');

  /**
   * The signal itself, not its value, so the banner follows when the country's settings arrive or
   * change.
   */
  protected readonly country = inject(Edition).store.countrySettings.signal;
  /**
   * For honor points the category is left out: no chips are shown there, and a choice left over
   * from K POINT would hide products with no way to undo it.
   */
  protected readonly wanted = computed(() =>
    wantedProducts(this.products(), this.keyword(), this.points() === 'kpoint' ? this.category() : ''),
  );

  constructor() {
    addIcons({ bagHandle });
  }
}
