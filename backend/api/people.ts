import type { Services } from '../http/paths.ts';
import type { Person } from '../world/people.ts';

/** Whom each guest follows, by uid. */
const follows = () => {
  const known = new Map<Person, Set<string>>();
  return {
    of(person: Person): Set<string> {
      if (!known.has(person)) known.set(person, new Set());
      return known.get(person)!;
    },
  };
};

/** What guests are to each other. */
export default function ({ app }: Services) {
  app.post('/api/getProfile', ({ body, edition, user, world }) => {
    const { uid, name, picture } = world.people.get(body.userid, edition) ?? user;
    return { success: 1, data: { uid, name, picture } };
  });

  app.post('/api/likeUser', ({ body, user, world }) => {
    if (!world.people.whoever(body.followerid)) return { success: 0 };
    world.part(follows).of(user).add(body.followerid);
    return { success: 1 };
  });
  app.post('/api/unlikeUser', ({ body, user, world }) => ({
    success: world.part(follows).of(user).delete(body.followerid) ? 1 : 0,
  }));
  app.post('/api/getFollowering', ({ user, world }) => ({
    success: 1,
    data: [...world.part(follows).of(user)],
  }));

  app.post('/api/getBlockedUsers', () => ({ success: 1, blockedUser: [] }));
}
