import type { Services } from '../http/paths.ts';

/** Memberships that are paid month by month. */
export default function ({ app, account }: Services) {
  app.post('/getMembershipPackage', () => ({ success: 1, data: [] }));
  app.post('/getPurchasedMembership', () => ({ success: 1, data: [] }));

  account.get('/core/v1/product', ({ world }) => [
    {
      id: 1,
      rewards: [{ key: 'REMARK', value: 'One free song every night, and no queue on Mondays.' }],
      artworks: [{ background: world.picture('room', 'Monthly') }, { text_color: '#F7F4FF' }],
      thumbnail: world.picture('badge', 'Monthly'),
      isClaimed: false,
    },
  ]);
}
