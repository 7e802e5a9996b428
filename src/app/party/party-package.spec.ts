/*
 * Checks the price lookup, the price text and the closed days of a party package with plain
 * values, without setting up Angular.
 */
import { isClosed, priceAt, priceText } from './party-package';

describe('party package', () => {
  // One outlet is listed twice: the first entry wins, hence 88 and not 99.
  const offered = {
    no: 1,
    price: [
      { branch: 'Quay Nine', price: 88 },
      { branch: 'Quay Nine', price: 99 },
    ],
  };

  it.each([
    ['Quay Nine', 88],
    ['Elsewhere', 0],
  ])('costs at %s %i', (outlet, price) => expect(priceAt(offered, outlet)).toBe(price));

  it('shows the currency of the country', () => {
    expect(priceText(1200)).toBe('SGD\u00a01,200.00');
    expect(priceText(undefined, 'malaysia')).toBe('RM\u00a00.00');
  });

  // Months count from 0, so the first row is 5 January, half an hour before local midnight.
  // "someday" makes an invalid date, which must be dropped before it is formatted.
  it.each([
    ['2027-01-05', [new Date(2027, 0, 5, 23, 30).getTime()], true],
    ['2027-01-05', ['2027-01-06T00:00:00'], false],
    ['2027-01-05', ['someday'], false],
    ['2027-01-05', undefined, false],
  ])('knows on %s with closed days %j: %s', (date, days, closed) => {
    expect(isClosed(date, days)).toBe(closed);
  });
});
