/*
 * Lets a guest in by access code and tells the phone what an outlet offers. Asking for the
 * settings is also what checks the caller in, so that request changes the world and does not just
 * read it. Both editions share a common set of settings, with a few fields of their own added.
 */
import type { Services } from '../../http/paths.ts';
import { accessCode } from '../../settings.ts';
import { milestones } from '../../world/gifts/gifts.ts';
import { tablesOf } from '../../world/people/guests.ts';
import { specialPrices } from '../../world/house/settings.ts';
import { fillVisitRecords } from '../../world/house/visit-records.ts';

/** Checking in at an outlet, and what holds there. */
export default function ({ app, fill }: Services) {
  fill(({ world }) => fillVisitRecords(world));

  // An unknown outlet and a wrong code get the same answer.
  app.post('/user/checkAccessCode', ({ body, world, words }) =>
    world.outlet(body.location) && body.code === accessCode
      ? { success: 1 }
      : { success: 0, message: words('This is not the access code.', '入场码不正确。') },
  );

  app.post('/user/getOutletSettings', (call) => {
    const { body, edition, user, world, night } = call;
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0, message: 'There is no such outlet.' };
    // Comes after the outlet check, so an unknown outlet leaves the caller where they were.
    world.guests.checkIn(user, outlet);
    const { nosing, singer_verify, karviobox, read_whitelist } = outlet;
    // What other modules share for `outletSettings` is spread last, so it replaces a field of the
    // same name here.
    const data = {
      gslot: { status: 1, slot: 3 },
      showMarks: { selfMarks: true, todayMarks: true, todayContribution: true },
      make_a_wish: 1,
      song_arrange: 1,
      specialSongPrice: specialPrices,
      singer_verify,
      read_whitelist,
      ...(edition === 'china'
        ? { nosing, currentMarks: night.stage(outlet).marks }
        : { tables: tablesOf(outlet), karviobox, control_access: 0 }),
      ...call.shared.of('outletSettings', outlet, call),
    };
    // `milestones` stands beside `data`, not in it. For the other edition the spread of false adds
    // nothing.
    return { success: 1, data, ...(edition === 'china' && { milestones }) };
  });

  // Whoever is checked in may sing: nobody has been turned down here.
  for (const path of ['/user/checksingstatus', '/user/checkVerifiedSingerStatus']) {
    app.post(path, () => ({ success: 1, data: { status: 1, amount: 0, total: 0 } }));
  }
}
