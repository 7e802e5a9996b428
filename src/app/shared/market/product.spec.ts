/*
 * Checks how raw records become shelf products, and how the shelf is searched, with small records
 * that each leave out or bend some fields.
 */
import { MarketProduct } from '../../core/records/market';
import { shelfProduct, wantedProducts } from './product';

/**
 * With a limit and a stock of 0 it is sold out. Its rate of 0.07 must come out as exactly 7, and
 * its numeric category as text.
 */
const beer: MarketProduct = {
  id: 7,
  title: 'Beer for Two',
  category: 3,
  kpoint: 800,
  discount_kpoint: 744,
  havediscount: 1,
  discount_rate: 0.07,
  stock_limit: 1,
  stock: 0,
};

it('reads products of either edition and currency', () => {
  expect(shelfProduct(beer, 'kpoint', 'international')).toMatchObject({
    key: '7',
    price: 800,
    toPay: 744,
    discount: 7,
    soldOut: true,
    category: '3',
  });
  // A stock of 0 without a limit is not sold out, and without havediscount the reduced price is
  // ignored.
  const lamp = { no: 4, title: 'Lamp', hpoint: 300, discount_hpoint: 270, stock: 0 };
  expect(shelfProduct(lamp, 'hpoint', 'international')).toMatchObject({
    key: '4',
    price: 300,
    toPay: 300,
    discount: 0,
    soldOut: false,
  });
  const mug: MarketProduct = { id: 'x', title: 'Mug', amount: 90, discount_amount: 80, havediscount: true };
  expect(shelfProduct(mug, 'hpoint', 'china')).toMatchObject({ key: 'x', price: 90, toPay: 80 });
  // A price of 0 counts as none, and there is no hpoint to fall back on.
  expect(shelfProduct({ id: 1, title: 'Gift', kpoint: 0 }, 'kpoint', 'international').price).toBeUndefined();
});

it('finds products by any part of their title, and by category', () => {
  const shelf = [beer, { id: 8, title: 'Lager', category: '4' }].map((record) =>
    shelfProduct(record, 'kpoint', 'international'),
  );
  const found = (keyword: string, category?: string) =>
    wantedProducts(shelf, keyword, category).map(({ key }) => key);
  // The keyword ignores case but is not trimmed: ' lager' finds nothing, as no title has a space
  // before that word.
  expect([found(''), found('FOR t'), found(' lager'), found('', '4'), found('beer', '4')]).toEqual([
    ['7', '8'],
    ['7'],
    [],
    ['8'],
    [],
  ]);
});
