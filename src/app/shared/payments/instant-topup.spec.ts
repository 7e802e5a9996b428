import { amountToPay } from './instant-topup';

describe('what an instant top-up costs', () => {
  it.each([
    ['no float error is rounded up', 100, 0, 0.07, 0, 7],
    ['a started unit is paid', 50, 12, 0.1, undefined, 4],
    ['the outlet’s least payment', 130, 100, 0.05, 500, 5],
    ['the least payment keeps its cents', 50, 12, 0.1, 550, 5.5],
    ['more than the least payment', 1000, 0, 0.1, 550, 100],
    ['a balance that would do', 10, 12, 0.1, undefined, 0],
  ])('%s', (_, price, balance, rate, threshold, amount) => {
    expect(amountToPay(price, balance, rate, threshold)).toBe(amount);
  });
});
