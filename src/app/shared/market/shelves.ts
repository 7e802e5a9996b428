/*
 * Loads what an outlet sells for points and turns it into one form for both editions. In China one
 * request brings products and categories together; elsewhere K POINT products, honor point
 * products and category names are three requests. The loaders wait for the guest's uid, and the
 * computed values below join their answers with edition and language. K POINT products are also
 * put into the session store on the way.
 */
import { Injectable, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, map, skip, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { MarketProduct } from '../../core/records/market';
import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { Points, shelfProduct } from './product';

interface Category {
  key: string;
  name: TextByLanguage;
}

/** A category of the China edition, with what is in it. */
interface ProductGroup {
  category_id: number | string;
  category_name: TextByLanguage;
  lists: MarketProduct[];
}

/**
 * Categories are there just when the products came in groups, as in China; otherwise they are
 * loaded apart.
 */
interface Shelf {
  products: MarketProduct[];
  categories?: Category[];
}

/** What a China outlet sells. The store keeps it for the page of each product. */
@Injectable({ providedIn: 'root' })
export class ChinaProducts {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly store = inject(ChinaDataService);

  /**
   * Flattens the groups into one list and takes the categories from the same groups, so a category
   * stays even if no product of it is left. An empty list is not written to the store, which keeps
   * what it had.
   */
  load(): Observable<Required<Shelf>> {
    const body = { location: this.here.location || null, country: 'china' };
    return this.backend.read<unknown>('/user/getProducts', body, { verdict: 'needed' }).pipe(
      map((data) => soundRecords<ProductGroup>(data, 'category_id', 'lists')),
      map((groups) => ({
        products: groups.flatMap(({ lists }) => soundRecords<MarketProduct>(lists, 'title')),
        categories: categoriesOf(groups),
      })),
      tap(({ products }) => products.length && this.store.updateKP_Product(products)),
    );
  }
}

/** What the outlet where the guest is sells for points, as long as the page lives that provides it. */
@Injectable()
export class Shelves {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly ofChina = inject(ChinaProducts);
  private readonly user = this.edition.user.signal;
  /** Nothing is loaded before it is known who asks. */
  private readonly guest = computed(() => this.user().uid);

  private readonly isChina = this.edition.is('china');
  private readonly kpoint = loading(() => (this.isChina ? this.ofChina.load() : this.list('KP')), this.guest);
  /**
   * In China the key stays undefined, as for a guest not yet known, so there is nobody to load
   * honor points for. The category names below do the same.
   */
  private readonly hpoint = loading(
    () => this.list('HP'),
    computed(() => (this.isChina ? undefined : this.guest())),
  );
  private readonly named = loading(
    () =>
      this.backend
        .read<{ no: number | string; name: TextByLanguage }[]>(
          '/user/getKPProductsCategory',
          { country: this.here.country },
          { verdict: 'needed' },
        )
        .pipe(map((list) => list.map(({ no, name }): Category => ({ key: String(no), name })))),
    computed(() => (this.isChina ? undefined : this.guest())),
  );

  /** China sells nothing for honor points. */
  readonly state = (points: Points) =>
    points === 'kpoint' ? this.kpoint.state() : this.isChina ? 'there' : this.hpoint.state();

  /**
   * Until an answer is there, its shelf is an empty list, so readers need no check for undefined;
   * state tells whether it is still loading.
   */
  readonly products = computed(() => {
    const shelf = (points: Points, records: MarketProduct[] = []) =>
      records.map((record) => shelfProduct(record, points, this.edition.name));
    return {
      kpoint: shelf('kpoint', this.kpoint.value()?.products),
      hpoint: shelf('hpoint', this.hpoint.value()?.products),
    };
  });

  /**
   * Categories that came with the products win, even an empty list; the names loaded apart serve
   * where there are none. Labels are picked here and not while loading, so a change of language
   * needs no new request.
   */
  readonly categories = computed(() =>
    (this.kpoint.value()?.categories ?? this.named.value() ?? []).map(({ key, name }) => ({
      value: key,
      label: inLanguage(name, this.languages.current()),
    })),
  );

  /**
   * The stream begins with the user as it is now, and skip(1) drops that, since the loaders start
   * by themselves. It ends with this service, so nothing has to be unsubscribed.
   */
  constructor() {
    // What a new record tells of may have changed the shelves too.
    toObservable(this.user)
      .pipe(skip(1))
      .subscribe(() => this.again());
  }

  again(): void {
    for (const shelf of [this.kpoint, this.hpoint, this.named]) shelf.again();
  }

  /**
   * For the editions outside China; the kind becomes part of the path, as in getKPProducts. K
   * POINT products go to the store before they are wrapped, even an empty list, while honor point
   * products do not.
   */
  private list(kind: 'KP' | 'HP'): Observable<Shelf> {
    return this.backend
      .read<unknown>(
        `/user/get${kind}Products`,
        { location: this.here.location || null },
        { verdict: 'needed' },
      )
      .pipe(
        map((data) => soundRecords<MarketProduct>(data, 'title')),
        tap((products) => kind === 'KP' && this.edition.store.updateKP_Product(products)),
        map((products) => ({ products })),
      );
  }
}

/** Each once, by number; the names of those without one follow. */
function categoriesOf(groups: ProductGroup[]): Category[] {
  // Keys are compared as text, so 3 and '3' are one category, and the first name met stays.
  const byKey = new Map<string, Category>();
  for (const { category_id, category_name: name } of groups) {
    const key = String(category_id);
    if (!byKey.has(key)) byKey.set(key, { key, name });
  }
  // Keys made of digits sort by value, others count as Infinity and go last: '10', 'a', '2', 'b'
  // become '2', '10', 'a', 'b'.
  const place = ({ key }: Category) => (/^\d+$/.test(key) ? Number(key) : Infinity);
  // Equal places must be caught first, because Infinity minus Infinity is NaN. Returning 0 keeps
  // such keys in the order they came.
  return [...byKey.values()].sort((a, b) => (place(a) === place(b) ? 0 : place(a) - place(b)));
}
