import { daysBetween, daysLeft } from '../../core/helper/formats';
import { isOn } from '../../core/is-on';
import { Plan, Subscription } from './subscription';

/** As the account service keeps it, with times in ms. */
export interface HeldSubscription extends Subscription {
  startAt: number;
  endAt: number;
  /** "ACTIVE" renews itself. */
  statusText?: string;
}

/** One day of a subscription, which brings something. */
export interface RewardDay {
  date: Date;
  claimed: boolean;
  claimable: boolean;
}

/** A subscription with its plan, which may be sold no longer. */
export interface OwnSubscription extends HeldSubscription {
  planId?: Plan['id'];
  plan?: Plan;
  renews: boolean;
  /** How much of the term has passed, in percent. */
  progress: number;
  days: RewardDay[];
}

export function ownSubscription(held: HeldSubscription, plans: Plan[], now: number): OwnSubscription {
  const { startAt, endAt, product, statusText } = held;
  const plan = plans.find(({ id }) => id === product?.id);
  const total = Math.max(0, daysBetween(startAt, endAt) || 0);
  const progress = total ? Math.max(0, ((total - daysLeft(endAt, now)) / total) * 100) : 0;
  return {
    ...held,
    ...{ planId: product?.id, plan, progress, renews: statusText === 'ACTIVE' },
    days: rewardDays(startAt, total, plan),
  };
}

/** The first day that is not claimed yet can be, unless today's reward is taken. */
function rewardDays(startAt: number, total: number, plan?: Plan): RewardDay[] {
  const claimed = plan?.checkins ?? [];
  return Array.from({ length: total }, (_, place) => {
    const date = new Date(startAt);
    date.setDate(date.getDate() + place);
    return {
      date,
      claimed: claimed[place] != null,
      claimable: !!plan && place === claimed.length && !isOn(plan.isClaimed),
    };
  });
}

const dayMs = 86_400_000;
const hourMs = 3_600_000;

/** How long a subscription lasts or when it renews: the end of a text's key, and the time in it. */
export function timeLeft(
  { startAt, endAt, renews }: Pick<OwnSubscription, 'startAt' | 'endAt' | 'renews'>,
  now: number,
): { text: string; time: string } {
  if (now > endAt) return { text: 'Subscription Expired', time: '' };
  const left = endAt - Math.max(now, startAt);
  const word = renews ? 'Renew_in' : 'Expired_in';
  const days = Math.floor(left / dayMs);
  if (days >= 1) return { text: `${word}_day`, time: String(days) };
  const minutes = Math.floor((left % hourMs) / 60_000);
  return { text: `${word}_time`, time: `${Math.floor(left / hourMs)}H ${minutes}M` };
}
