/*
 * Pins down the arithmetic of a points exchange: who can afford a package, which figures the
 * summary shows, and what a withdrawal sends.
 */
import { affords } from './point-package';
import { exchanges, feeRate, summaryOf } from './exchange';

/**
 * The money texts may hold no-break spaces; plain ones keep the expected strings easy to type.
 */
const values = (rows: ReturnType<typeof summaryOf>) =>
  rows.map(({ value }) => value.replaceAll('\u00a0', ' '));

describe('the exchange of points', () => {
  it.each([
    ['as many as it costs', 1000, undefined, true],
    ['one too few', 999, undefined, false],
    ['what may be missing', 900, 100, true],
    ['more than that', 899, 100, false],
  ])('is for those who have %s', (_, points, fee2, answer) => {
    expect(affords(points, { kpoint: 1000, fee2 })).toBe(answer);
  });

  it('tells what is left, and what the fee takes', () => {
    const pack = { kpoint: 1000, money: 10, fee: 0.7, fee_percent: 0.07, fee2: 100 };
    expect(feeRate(pack)).toBe(7);
    // With a fee2 of 100, 950 points are enough for 1,000, so what is left may be negative: 950 -
    // 1000 = -50.
    const rows = summaryOf('withdraw', pack, { kgem: 0, kpoint: 950, currency: 'RM' });
    expect(values(rows)).toEqual(['950', '- 1,000', '-50', 'RM 10.00', '- RM 0.70', 'RM 9.30']);
    expect(values(summaryOf('convert', { kpoint: 500, gem: 10 }, { kgem: 5, kpoint: 500 }))).toEqual([
      '5',
      '+10',
      '15',
      '500',
      '-500',
      '0',
    ]);
  });

  it('orders the money without its fee', () => {
    const { order } = exchanges.withdraw.international;
    // The fee comes off as a sum, 10 - 1 = 9, while charge carries the share.
    expect(order({ kpoint: 1000, money: 10, fee: 1, fee_percent: 0.1 }, 'malaysia')).toEqual({
      amount: 10,
      amount_actual: 9,
      charge: 0.1,
      kpoint: 1000,
      kpoint_actual: 1000,
      country: 'malaysia',
    });
  });
});
