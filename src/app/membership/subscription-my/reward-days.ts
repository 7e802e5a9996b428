import { daysLeft } from '../../core/days';
import { isOn } from '../../core/is-on';
import { Subscribed } from '../../shared/subscriptions/subscription';

/** One day of a subscription, which brings something. */
export interface RewardDay {
  date: Date;
  claimed: boolean;
  claimable: boolean;
}

/** The first day that is not claimed yet can be, unless today's reward is taken. */
export function rewardDays({ startAt = 0, endAt = 0, product }: Subscribed): RewardDay[] {
  const { checkins = [], isClaimed } = product;
  const total = daysLeft(endAt, startAt);
  return Array.from({ length: total }, (_, place) => {
    const date = new Date(startAt);
    date.setDate(date.getDate() + place);
    const claimable = place === checkins.length && isClaimed != null && !isOn(isClaimed);
    return { date, claimed: checkins[place] != null, claimable };
  });
}
