/*
 * Checks which gifts are recommended, how many and in what order, with fixed chances where prices
 * tie.
 */
import { GiftItem } from '../../../core/records/gifts';
import { recommended } from './recommended';

/**
 * By default a gift is recommended and open to everybody; `more` overrides that.
 */
const gift = (name: string, kc: number, more: Partial<GiftItem> = {}): GiftItem => {
  return { no: name, name, kc, recommanded: 1, svip: 0, ...more };
};
const category = (...gift_list: GiftItem[]) => ({ no: 1, name: { English: 'Cheer' }, gift_list });

it('offers the four cheapest that the guest may send', () => {
  const gifts = [
    category(gift('crown', 520), gift('rose', 10), gift('secret', 5, { recommanded: 0 })),
    category(gift('comet', 20, { svip: 1, svip_level: 3 }), gift('star', 30, { svip: 1, svip_level: 2 })),
    category(gift('mic', 88), gift('rocket', 1314)),
  ];
  // Without a level, comet and star are locked. At level 2 star comes in at 30 and pushes rocket
  // out as the fifth.
  const names = (level?: number) => recommended(gifts, level).map(({ name }) => name);
  expect(names()).toEqual(['rose', 'mic', 'crown', 'rocket']);
  expect(names(2)).toEqual(['rose', 'star', 'mic', 'crown']);
  expect(names(3)).toEqual(['rose', 'comet', 'star', 'mic']);
});

it('lets gifts of the same price take turns, those for SVIPs first', () => {
  const gifts = [category(gift('rose', 10), gift('comet', 10, { svip: 1, svip_level: 3 }), gift('lily', 10))];
  const first = (...chances: number[]) =>
    recommended(gifts, 5, () => chances.shift()!).map(({ name }) => name);
  // Chances are used in list order: rose 0.2, comet 0.1, lily 0.9. Comet's turn is (0.1 × 624 + 1)
  // ** (1/4), about 2.8, and beats any plain chance below 1.
  expect(first(0.2, 0.1, 0.9)).toEqual(['comet', 'lily', 'rose']);
  expect(first(0.9, 0.1, 0.2)).toEqual(['comet', 'rose', 'lily']);
});
