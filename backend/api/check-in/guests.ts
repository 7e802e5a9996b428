/*
 * Checks people in at an outlet, seats them and lists who else is there. The outlet is mostly
 * looked up from the request first, and an unknown one gives `success: 0`. Who is where, and at
 * which table, is kept by `world.guests`, while `presence` knows who would rather stay hidden. Two
 * of the lists share `guestsAt`, which leaves out the people the caller may not see.
 */
import { type Services, china } from '../../http/paths.ts';
import { tablesOf } from '../../world/people/guests.ts';
import type { Outlet } from '../../world/house/outlets.ts';
import { follows } from '../../world/people/follows.ts';
import { type Person, faceOf, wornBy } from '../../world/people/people.ts';
import { presence } from '../../world/people/presence.ts';
import type { World } from '../../world/world.ts';

/** Who else is at an outlet. */
export default function ({ app }: Services) {
  app.post<Record<string, unknown>>('/api/insertonlineuser', ({ body, world, user }) => {
    const outlet = world.outlet(String(body.location_id));
    if (outlet) world.guests.checkIn(user, outlet);
    // Hiding comes before `tell`, so the wish is already known when the arrival is announced. It
    // is stored even if the outlet is unknown, and anything but true switches it off.
    world.part(presence).hide(user, body.incognito === true);
    if (outlet) world.part(presence).tell(user, outlet);
    return { success: outlet ? 1 : 0 };
  });

  // A fixed answer; nothing is recorded.
  app.post('/api/homeGroundRecord', () => ({ success: 1 }));

  /** The people of the house are wherever the caller is. */
  app.post('/api/getonlineuserbybranch', ({ body, user, world }) => {
    const outlet = world.outlet(body.location_id);
    return outlet ? { success: 1, data: guestsAt(outlet, user, world) } : { success: 0 };
  });

  app.post('/user/getUserInvitationList', china, ({ body, user, world }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0 };
    // The full guest rows are reused: the caller is taken out, and the title, table and outlet id
    // are dropped from each row.
    const data = guestsAt(outlet, user, world)
      .filter(({ uid }) => uid !== user.uid)
      .map(({ titleobj: _1, tableName: _2, location_id: _3, ...person }) => person);
    return { success: 1, data };
  });

  app.post('/user/getAllOnlineUsers', china, ({ body, user, world }) => {
    const outlet = world.outlet(body.location);
    const found = outlet ? world.guests.at(outlet).filter((person) => person !== user) : [];
    // `success` tells an unknown outlet from an empty one, as both give an empty list.
    return { success: outlet ? 1 : 0, data: found.map(faceOf) };
  });

  app.post('/user/getTables', china, ({ body, user, world }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0 };
    return { success: 1, data: tablesOf(outlet), currentTable: world.guests.table(user, outlet) };
  });

  app.post('/user/updateTableNumber', china, ({ body, user, world }) => {
    // The outlet is the one where the caller is checked in, not one from the request; without a
    // check-in there is no table to take.
    const outlet = world.guests.outletOf(user);
    if (outlet) world.guests.sit(user, outlet, body.tablenumber);
    return { success: outlet ? 1 : 0 };
  });
}

/**
 * Whether somebody is seen depends on who asks, so the list can differ from caller to caller.
 */
function guestsAt(outlet: Outlet, caller: Person, world: World) {
  return world.guests
    .at(outlet)
    .filter((person) => world.part(presence).isSeen(person, caller))
    .map((person) => guest(person, outlet, world));
}

/**
 * Followers and following are counted anew for each row. The title is the first one worn, or an
 * empty text if none is.
 */
function guest(person: Person, outlet: Outlet, world: World) {
  const { uid, name, picture, verifiedsing } = person;
  const all = world.part(follows);
  return {
    uid,
    name,
    picture,
    status: verifiedsing,
    titleobj: wornBy(person)[0]?.picture ?? '',
    followers: all.fansOf(person).length,
    following: all.followedBy(person).length,
    tableName: world.guests.table(person, outlet),
    location_id: outlet.id,
  };
}
