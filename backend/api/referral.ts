/*
 * Gives the caller their short id and lets others check one, even before signing in. Both check
 * routes share one function and differ only in the body field they read.
 */
import type { Services } from '../http/paths.ts';
import { shortId } from '../world/people.ts';
import type { World } from '../world/world.ts';

/** Short ids by which friends invite each other. */
export default function ({ app }: Services) {
  app.post('/api/getshortuid', ({ user }) => ({ success: 1, data: { shortenuid: shortId(user) } }));
  app.post('/api/checkshortuid', { open: true }, ({ body, world }) => check(body.data, world));
  app.post('/user/checkReferralShortUid', { open: true, edition: 'china' }, ({ body, world }) =>
    check(body.qruid, world),
  );
}

function check(typed: string, { people }: World) {
  // Typed input is trimmed and put in capitals, so ' ab12 ' is compared, and answered, as 'AB12'.
  const wanted = String(typed).trim().toUpperCase();
  const known = [...people].some((person) => shortId(person) === wanted);
  return known
    ? { success: 1, data: { shortenuid: wanted } }
    : { success: 0, message: 'Nobody has this code.' };
}
