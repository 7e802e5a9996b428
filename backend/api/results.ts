import type { Services } from '../http/paths.ts';

/** What became of a song, for whoever has sung it. */
export default function ({ app }: Services) {
  const international = { edition: 'international' } as const;

  app.post('/api/getsonghistorydetial', international, ({ body, user, world }) => {
    const result = world.tree.get(`users/${user.uid}/resultHistory/${body.firebase_key}`);
    if (!result) return { success: 0 };
    return { success: 1, singer: [{ uid: user.uid, type: (result as { type: string }).type }] };
  });
}
