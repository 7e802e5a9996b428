import type { Services } from '../http/paths.ts';

/** Friendship between a singer and who gives to them: there is none yet. */
export default function ({ app }: Services) {
  app.post('/user/getFriendship', () => ({ success: 1, data: [] }));
  app.post('/user/p2pFriendshipUnlist', () => ({ success: 1, data: [] }));
}
