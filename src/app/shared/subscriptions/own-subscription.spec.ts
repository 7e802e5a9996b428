/*
 * Checks how a held subscription and its plan become a list of days and a progress, and how the
 * time left is put into words. The cases share one subscription of 30 days and pass the current
 * time in, so the clock of the machine plays no part.
 */
import { ownSubscription, timeLeft } from './own-subscription';
import { planOf } from './subscription';

const day = 86_400_000;
const startAt = new Date(2027, 0, 1, 20).getTime();
const held = { product: { id: 1 }, startAt, endAt: startAt + 30 * day, statusText: 'ACTIVE' };
const plan = (fields = {}) => planOf({ id: 1, checkins: [{}, {}, {}], ...fields });

it('offers the first day that is not claimed yet, once a day', () => {
  const days = (fields = {}) => ownSubscription(held, [plan(fields)], startAt).days;
  const places = (fields: object, state: 'claimed' | 'claimable') =>
    days(fields).flatMap((one, place) => (one[state] ? [place] : []));
  expect(days()).toHaveLength(30);
  // Three check-ins fill places 0 to 2, even as empty objects, so place 3 is next.
  expect(places({}, 'claimed')).toEqual([0, 1, 2]);
  expect(places({}, 'claimable')).toEqual([3]);
  expect(places({ isClaimed: true }, 'claimable')).toEqual([]);
  expect(days()[3].date).toEqual(new Date(2027, 0, 4, 20));
});

it('keeps a subscription whose plan is sold no longer', () => {
  const own = ownSubscription(held, [], startAt + 20 * day);
  expect(own.planId).toBe(1);
  expect(own.plan).toBeUndefined();
  // Ten of 30 days are left: (30 - 10) / 30 is 66.67 percent.
  expect(own.progress).toBeCloseTo(66.67, 1);
  expect(ownSubscription({ ...held, endAt: startAt }, [plan()], startAt)).toMatchObject({
    ...{ progress: 0, days: [] },
  });
});

it.each([
  [true, 26 * 60, 'Renew_in_day', '1'],
  [false, 5 * 60 + 7, 'Expired_in_time', '5H 7M'],
  [true, -1, 'Subscription Expired', ''],
])('tells the time that is left (renews: %s, %i minutes)', (renews, minutes, text, time) => {
  // Minutes count back from the end, so -1 lies one minute after it.
  const endAt = startAt + 30 * day;
  expect(timeLeft({ startAt, endAt, renews }, endAt - minutes * 60_000)).toEqual({ text, time });
});
