import type { Services } from '../http/paths.ts';

/** Gifts to whoever is on stage. */
export default function ({ app, account }: Services) {
  app.post('/user/readGift', () => ({ success: 1, data: [] }));
  app.post('/api/userGetP2PGifterUnread', () => ({ success: 1, data: [] }));

  /** Gives back what nobody used of the gifts for a song; there is nothing left over here. */
  app.post('/api/giftBack', () => ({ success: 1 }));

  account.get('/core/v2/gift', () => [
    { id: 1, name: 'Popular' },
    { id: 2, name: 'Festive' },
  ]);
  account.post<{ amount?: number }>('/core/v2/gift/transaction', ({ body }) => ({
    detail: { amount: body.amount ?? 0 },
  }));
}
