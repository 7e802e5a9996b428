/*
 * Keeps the set of people whose VIP membership renews, and lets China's guests switch themselves
 * in and out of it. The shared user record reads the same set, so it shows the switch as 1 or 0.
 * Log entries are worked out at the time of the request, and a preferred card is left to the cards
 * part.
 */
import { type Services, china } from '../../http/paths.ts';
import { cards } from '../../world/money/cards.ts';
import type { Person } from '../../world/people/people.ts';
import { aDay } from '../../world/days.ts';
import type { World } from '../../world/world.ts';

/** Whose VIP membership renews itself. */
const renewals = (_world: World) => new Set<Person>();

/** China's VIP memberships, which are charged anew every month. */
export default function ({ app, share }: Services) {
  // People of the other edition get no subscribe field at all, rather than a 0.
  share('user', (person, { world }) =>
    person.edition === 'china' ? { subscribe: world.part(renewals).has(person) ? 1 : 0 } : {},
  );
  app.post<{ subscribe: boolean }>('/api/switchAutoSubscription', china, ({ body, user, world }) => {
    if (user.vip_key === 'nomembership') return { success: 0 };
    // Switching on twice changes nothing, because a set holds each person once.
    if (body.subscribe) world.part(renewals).add(user);
    else world.part(renewals).delete(user);
    return { success: 1 };
  });

  // Nothing is stored for this log: a member gets three entries, dated 30, 60 and 90 days before
  // now.
  app.post('/api/getMembershipLog', china, ({ user }) => ({
    success: 1,
    data:
      user.vip_key === 'nomembership'
        ? []
        : [1, 2, 3].map((month) => ({
            firebase_key: user.vip_key,
            amount: 2990,
            date: Date.now() - month * 30 * aDay,
          })),
  }));

  app.post<{ cardid: number }>('/api/setDefaultCard', china, ({ body, user, world }) => ({
    success: world.part(cards).prefer(user.uid, 'gly', body.cardid) ? 1 : 0,
  }));
}
