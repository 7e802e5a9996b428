import { dayMs, daysBetween, daysLeft } from '../../core/days';

const minute = 60_000;
const hour = 60 * minute;

/** A text about the end of a subscription, and the time that goes into it. */
export interface Renewal {
  text: string;
  time?: string | number;
}

/** Until a subscription renews itself, or ends. Whole days first, then hours and minutes. */
export function renewal(
  { startAt, endAt, statusText }: { startAt?: number; endAt?: number; statusText?: string },
  now: number,
): Renewal | undefined {
  if (typeof startAt !== 'number' || typeof endAt !== 'number') return undefined;
  if (now > endAt) return { text: 'new_subscription.Subscription Expired' };
  const renews = statusText === 'ACTIVE';
  const left = endAt - Math.max(now, startAt);
  const days = Math.floor(left / dayMs);
  if (days) {
    return {
      text: renews ? 'new_subscription.Renew_in_day' : 'new_subscription.Expired_in_day',
      time: days,
    };
  }
  return {
    text: renews ? 'new_subscription.Renew_in_time' : 'new_subscription.Expired_in_time',
    time: `${Math.floor(left / hour)}H ${Math.floor((left % hour) / minute)}M`,
  };
}

/** How much of its time a subscription has had, in percent, by whole days. */
export function timeGone(
  { startAt = 0, endAt = 0 }: { startAt?: number; endAt?: number },
  now: number,
): number {
  const total = daysBetween(startAt, endAt);
  const left = daysLeft(endAt, now);
  return total > 0 ? Math.max(0, ((total - left) / total) * 100) : 0;
}
