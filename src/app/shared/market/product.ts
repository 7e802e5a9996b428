import { EditionName } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { MarketProduct } from '../../core/records/market';

export type Points = 'kpoint' | 'hpoint';

/** What points buy, in one form for both editions and currencies. */
export interface ShelfProduct {
  /** By which its page knows it. */
  key: string;
  title: string;
  picture?: string;
  points: Points;
  /** Undefined where nobody has set one. */
  price?: number;
  /** The price before a discount, where the shelf shows it. */
  before?: number;
  /** What the guest pays now. */
  toPay?: number;
  /** Percent off; 0 without a discount. */
  discount: number;
  soldOut: boolean;
  category: string;
  record: MarketProduct;
}

export function shelfProduct(record: MarketProduct, points: Points, edition: EditionName): ShelfProduct {
  const isChina = edition === 'china';
  const isReduced = isOn(record.havediscount);
  const price = isChina ? record.amount : record[points] || (points === 'kpoint' ? record.hpoint : undefined);
  const reduced = isChina ? record.discount_amount : record[`discount_${points}`];
  return {
    key: String((isChina || points === 'kpoint' ? record.id : record.no) ?? ''),
    title: record.title ?? '',
    picture: record.thumbnail,
    points,
    price,
    toPay: isReduced ? reduced : price,
    discount: isReduced ? percentOff(record.discount_rate) : 0,
    soldOut: isOn(record.stock_limit) && !((record.stock ?? 0) > 0),
    category: String(record.category ?? ''),
    record,
  };
}

/** A fraction in percent: 0.07 × 100 is a little more than 7. */
export const percentOff = (rate = 0) => Number((rate * 100).toFixed(6));

/** Those whose title has the keyword, and that are of the category if one is chosen. */
export function wantedProducts(products: ShelfProduct[], keyword: string, category?: string): ShelfProduct[] {
  const wanted = keyword.toLowerCase();
  return products.filter(
    (product) => product.title.toLowerCase().includes(wanted) && (!category || product.category === category),
  );
}
