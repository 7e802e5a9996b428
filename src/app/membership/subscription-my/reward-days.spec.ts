/*
 * Checks which days of a subscription count as claimed or claimable, and how many days there are.
 */
import { Subscribed } from '../../shared/subscriptions/subscription';
import { rewardDays } from './reward-days';

/**
 * Months count from 0, so this is 1 January at 20:00 local time, and the end is 30 days later.
 */
const startAt = new Date(2027, 0, 1, 20).getTime();
const endAt = new Date(2027, 0, 31, 20).getTime();
const held = (product: object): Subscribed => ({
  startAt,
  endAt,
  colours: {},
  product: { id: 1, ...product },
});

it('offers the first day that is not claimed yet, once a day', () => {
  // Gives the positions of the days in the asked state; three check-ins fill 0 to 2 and leave 3 as
  // the next.
  const places = (product: object, state: 'claimed' | 'claimable') =>
    rewardDays(held(product)).flatMap((day, place) => (day[state] ? [place] : []));
  const checkins = [{}, {}, {}];
  expect(places({ checkins, isClaimed: false }, 'claimed')).toEqual([0, 1, 2]);
  expect(places({ checkins, isClaimed: false }, 'claimable')).toEqual([3]);
  expect(places({ checkins, isClaimed: true }, 'claimable')).toEqual([]);
  expect(rewardDays(held({}))[3].date).toEqual(new Date(2027, 0, 4, 20));
});

// Without isClaimed in the product no day can be claimed, yet all 30 are listed.
it('a plan that is sold no longer has days, but none to claim', () => {
  expect(rewardDays(held({}))).toHaveLength(30);
  expect(rewardDays(held({})).some(({ claimable }) => claimable)).toBe(false);
  expect(rewardDays({ ...held({}), endAt: startAt })).toEqual([]);
});
