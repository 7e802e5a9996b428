/*
 * Checks which moment `merged` gives each entry, and that spending precedes top-ups.
 */
import { merged } from './gem-records';

it('puts top-ups and spending into one list, each with its own moment', () => {
  // `varchar` '7' wins over `date` '5'; an empty one falls back to `date`.
  const topUps = [
    { kcredit: 1, date: '5', varchar: '7' },
    { kcredit: 2, date: 5, varchar: '' },
  ];
  const all = merged(topUps, [{ kcredit: -3, date: 7 }]);
  expect(all.map(({ kcredit, date }) => [kcredit, date])).toEqual([
    [-3, 7],
    [1, 7],
    [2, 5],
  ]);
});
