/*
 * Answers what the phones ask about memberships and games with fixed data: one monthly plan that
 * is shown as unclaimed, and games that cost or bring an amount of 0.
 */
import { Reply } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';

/** What the core service offers at an outlet: memberships and games. */
export default function ({ account }: Services) {
  account.get('/core/v1/product', ({ world }) => [
    {
      id: 1,
      rewards: [{ key: 'REMARK', value: 'One free song every night, and no queue on Mondays.' }],
      artworks: [{ background: world.picture('room', 'Monthly') }, { text_color: '#F7F4FF' }],
      thumbnail: world.picture('badge', 'Monthly'),
      isClaimed: false,
    },
  ]);

  account.get('/core/v2/event/game/:id', () => ({ amount: 0 }));
  // Status 204 means success without a body.
  account.get('/core/v2/event/game/:id/join', () => new Reply(204));
}
