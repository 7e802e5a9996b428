import type { Services } from '../http/paths.ts';
import type { World } from '../world/world.ts';

/** What guests are to each other. */
export default function ({ app }: Services) {
  app.post('/api/getProfile', ({ body, edition, user, world }) => {
    const { uid, name, picture } = world.people.get(body.userid, edition) ?? user;
    return { success: 1, data: { uid, name, picture } };
  });

  const follow = (body: Record<string, string>, { people }: World) => ({
    success: people.whoever(body.followerid) ? 1 : 0,
  });
  app.post('/api/likeUser', ({ body, world }) => follow(body, world));
  app.post('/api/unlikeUser', ({ body, world }) => follow(body, world));

  app.post('/api/getBlockedUsers', () => ({ success: 1, blockedUser: [] }));
}
