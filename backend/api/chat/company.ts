import type { Services } from '../../http/paths.ts';

/** Who is around, and who follows whom, as the chats tell it. */
export default function ({ app }: Services) {
  const china = { edition: 'china' } as const;

  app.post('/user/getAllOnlineUsers', china, ({ body, user, world }) => {
    const outlet = world.outlet(body.location);
    const others = outlet ? world.guests.at(outlet).filter((person) => person !== user) : [];
    return {
      success: outlet ? 1 : 0,
      data: others.map(({ uid, name, picture }) => ({ uid, name, picture })),
    };
  });
}
