import { rewardOf, bonusWorth } from './bonus';

it.each([
  ['{"no":7,"bonus":50}', 7],
  ['{"bonus":50}', undefined],
  ['{"no":', undefined],
  [undefined, undefined],
])('the address %s names the reward %s', (text, no) => expect(rewardOf(text)?.no).toBe(no));

it.each([
  [5000, 0.01, 50],
  [333, 0.0033, 1.1],
  [50, undefined, 0],
])('%i K POINT at a rate of %s are worth %s', (bonus, rate, worth) => {
  expect(bonusWorth(bonus, rate)).toBe(worth);
});
