/*
 * Takes one package through `goodsOf` and `purchaseOf` to check the money, the gems and the place
 * of the chosen addition, with amounts in hundredths of the currency. The last test checks on its
 * own how `rewardTiles` merges a list of rewards.
 */
import { choiceOf, goodsOf, placeInList, purchaseOf } from './goods';
import { rewardTiles } from './rewards';

describe('what a package costs and brings', () => {
  const additional_amount = [
    { amount: 500, kcash: 60 },
    { amount: 900, kcash: 120 },
  ];
  const pack = { amount: 1990, kcash: 300, additional_amount, vouchers: [{ type: 'kcredit', amount: 50 }] };

  // Places 0 and 1 are the additions, 2 is the no that `goodsOf` appends. The first row pays 1990
  // + 500 and brings 300 + 60 gems and 50 from the voucher; 1099 with 6 % tax is 1164.94, charged
  // as 1164.
  it.each([
    ['with the first addition', pack, { addition: 0 }, 2490, 410],
    ['with none of them', pack, { addition: 2 }, 1990, 350],
    ['with one that this package lacks', pack, { addition: 7 }, 1990, 350],
    ['charged whole', { ...pack, amount: 1999.5 }, {}, 1999, 350],
    ['with tax', { ...pack, amount: 1099 }, { tax: 6 }, 1164, 350],
    ['with tax on the addition, too', pack, { addition: 0, tax: 10 }, 2739, 410],
    ['with a tax that no float may spoil', { ...pack, amount: 100 }, { tax: 15 }, 115, 350],
  ])('%s', (_, goods, wish, amount, kcredit) => {
    const purchase = purchaseOf(goodsOf(goods), { caller: 'shop', ...wish });
    expect(purchase).toMatchObject({ amount, fields: { kcredit } });
  });

  it.each([
    ['a no stays a no', 2, 1],
    ['anything else keeps its place', 1, 1],
    ['the first stays the first', 0, 0],
  ])('on to a package with one addition: %s', (_, chosen, place) => {
    const next = goodsOf({ ...pack, additional_amount: additional_amount.slice(0, 1) });
    // Place 2 becomes 'none' and is found again at 1, where the shorter list has its no.
    expect(placeInList(next, choiceOf(goodsOf(pack), chosen))).toBe(place);
  });

  it('a gap that one addition has left costs no other its place', () => {
    const goods = goodsOf({ ...pack, additional_amount: [null, ...additional_amount] });
    // The list is null, two additions, then the no, which therefore sits at 3.
    expect(placeInList(goods, choiceOf(goods, 3))).toBe(3);
    expect(purchaseOf(goods, { caller: 'shop', addition: 1 })).toMatchObject({ additional: 1, amount: 2490 });
  });

  it('gives no vouchers outside the shop', () => {
    const { fields } = purchaseOf(goodsOf(pack), { caller: 'deal' });
    // `toEqual` passes over keys that are undefined, as the base, bonus and picture are for this
    // package.
    expect(fields).toEqual({ kcredit: 300 });
  });
});

it('shows each reward once, with all that there is of it', () => {
  const theme = (no: number) => ({ type: 'theme', id: { no, thumbnail: `${no}.png` } });
  const points = (amount: number) => ({ type: 'kpoint', amount });
  const gap = null as never;
  // Tiles keep the order in which each reward first appears; themes are counted, points are
  // summed.
  const tiles = rewardTiles([
    gap,
    theme(1),
    points(1000),
    theme(2),
    theme(1),
    points(500),
    { type: 'sauna' },
  ]);
  expect(tiles.map(({ type, picture, value }) => [type, picture, value])).toEqual([
    ['theme', '1.png', 'x2'],
    ['kpoint', undefined, '+1500'],
    ['theme', '2.png', 'x1'],
  ]);
});
