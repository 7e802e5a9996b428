/*
 * Answers questions about an outlet: whether a code admits a guest, how the place is set up, what
 * is queued and who is there. The outlet comes from the location in the request, and the song list
 * and the online list both read the same queues.
 */
import type { Services } from '../http/paths.ts';
import { accessCode } from '../settings.ts';

/** Checking in at an outlet, and who and what is there. */
export default function ({ app }: Services) {
  app.post('/user/checkAccessCode', ({ body, world }) =>
    world.outlet(body.location) && body.code === accessCode
      ? { success: 1 }
      : { success: 0, message: 'This is not the access code.' },
  );

  app.post('/user/getOutletSettings', ({ body, world }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0, message: 'There is no such outlet.' };
    // Only nosing and singer_verify differ by outlet; the other settings are the same everywhere,
    // with tables named "Table 1" to "Table 12".
    const data = {
      gslot: { status: 1, slot: 3 },
      showMarks: { selfMarks: true, todayMarks: true, todayContribution: true },
      tables: Array.from({ length: 12 }, (_, index) => `Table ${index + 1}`),
      nosing: outlet.nosing,
      singer_verify: outlet.singer_verify,
    };
    return { success: 1, data, milestones: {} };
  });

  app.post('/user/getCurrentSongList', { edition: 'china' }, ({ body, world, queues }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0, message: 'There is no such outlet.' };
    return { success: 1, data: queues.of(outlet).map((slot) => queues.chinaEntry(outlet, slot)) };
  });

  /** Whoever waits for the stage is at the outlet; whoever waits at several is at the first. */
  app.get('/api/getonlineuser', ({ world, queues }) => {
    const present = world.outlets.flatMap((outlet) =>
      queues
        .of(outlet)
        .map(({ singer: { uid, name, picture } }) => ({ uid, name, picture, location_id: outlet.id })),
    );
    // A later entry overwrites an earlier one with the same uid, so the list is reversed first.
    // Somebody who queues at outlets A and B is written for B, then for A, and stays at A.
    return {
      success: 1,
      data: Object.fromEntries(present.toReversed().map((person) => [person.uid, person])),
    };
  });

  // Without a country the search covers Malaysia, and a person needs an svip_level of 3 or more to
  // be listed.
  app.post('/searchAngels', ({ body, world }) => ({
    success: 1,
    data: [...world.people]
      .filter(({ country, svip_level }) => country === (body.country ?? 'malaysia') && svip_level >= 3)
      .map(({ uid, name, picture }) => ({ angel_uid: uid, user_name: name, user_picture: picture })),
  }));
}
