/*
 * Gives users their short id and checks whether a typed one belongs to somebody, across the people
 * of both editions.
 */
import type { Call, Services } from '../../http/paths.ts';
import { shortId } from '../../world/people/people.ts';

/** Short ids by which friends invite each other. */
export default function ({ app }: Services) {
  app.post('/api/getshortuid', ({ user }) => ({ success: 1, data: { shortenuid: shortId(user) } }));
  app.post('/api/checkshortuid', { open: true }, (call) => check(call.body.data, call));
  app.post('/user/checkReferralShortUid', { open: true, edition: 'china' }, (call) =>
    check(call.body.qruid, call),
  );
}

function check(typed: string, { world, words }: Call) {
  // Spaces and case are forgiven: " ab12 " is looked up as "AB12". A missing value becomes the
  // text "UNDEFINED" and is looked up like other input.
  const wanted = String(typed).trim().toUpperCase();
  const known = [...world.people].some((person) => shortId(person) === wanted);
  return known
    ? { success: 1, data: { shortenuid: wanted } }
    : { success: 0, message: words('Nobody has this code.', '没有找到这个推荐码。') };
}
