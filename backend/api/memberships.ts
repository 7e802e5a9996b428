/*
 * Offers one monthly plan and lets its subscriber see, cancel and claim it. The subscriptions part
 * keeps the state for each user, and these routes translate it into the answers of the account
 * service. The plan is always number 1, so the id in a path does not choose between plans.
 */
import { refuse } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';
import { subscriptions } from '../world/subscriptions.ts';

/** Memberships that are paid month by month. */
export default function ({ app, account }: Services) {
  // These two answer with empty lists, so a phone that asks finds no packages to show.
  app.post('/getMembershipPackage', () => ({ success: 1, data: [] }));
  app.post('/getPurchasedMembership', () => ({ success: 1, data: [] }));

  account.get('/core/v1/product', ({ user, world }) => [
    {
      id: 1,
      name: 'Monthly Nights',
      label: 'Monthly',
      rewards: [{ key: 'REMARK', value: 'One free song every night, and no queue on Mondays.' }],
      artworks: [
        { background: world.picture('room', 'Monthly') },
        { text_color: '#F7F4FF' },
        { bar_color: '#FFC94D' },
      ],
      thumbnail: world.picture('badge', 'Monthly'),
      isClaimed: world.part(subscriptions).hasClaimed(user),
    },
  ]);

  // The answer is a list even for a single subscription, and an empty one for a guest who has
  // none.
  account.get('/account/v1/me/subscription', ({ user, world }) => {
    const subscription = world.part(subscriptions).of(user);
    if (!subscription) return [];
    const { startAt, endAt, isCancelled } = subscription;
    // The status follows the cancellation alone, and endAt plays no part in it.
    return [{ id: 1, product: { id: 1 }, startAt, endAt, statusText: isCancelled ? 'EXPIRED' : 'ACTIVE' }];
  });

  account.post('/gateway/v1/transaction/membership/:id/unsubscribe', ({ params, user, world }) => {
    world.part(subscriptions).cancel(user);
    return { id: params.id };
  });

  account.post('/gateway/v1/transaction/membership/:id/claim', ({ user, world }) => {
    // The claim has to succeed before anything is credited, or a second request on the same day
    // would be paid again.
    if (!world.part(subscriptions).claim(user)) refuse(40001, 'There is nothing to claim today.');
    user.wallet.singing_pass++;
    // A balance of 120 gems becomes 170, and the list below tells the phone the same amounts.
    world.people.change(user, { kgem_balance: user.kgem_balance + 50 });
    return [
      { key: 'KGEM', value: 50 },
      { key: 'SING_PASS', value: 1 },
    ];
  });
}
