/*
 * Grants a new account its gems in the China edition. The checkpoint path only reports whether the
 * gift is open and how large it is; the reward path hands it out. Both ask `isNew`, so the offer
 * ends once the uid is recorded.
 */
import type { Services } from '../http/paths.ts';
import type { Person } from '../world/people.ts';
import type { World } from '../world/world.ts';

const gift = 88;

/** Whoever has taken the gift that a new account brings. */
const welcomed = (_world: World) => new Set<string>();

/** The cast has been here before. */
const isNew = ({ uid }: Person, world: World) => !/^[a-z]+-\d+$/.test(uid) && !world.part(welcomed).has(uid);

export default function ({ app }: Services) {
  app.post('/user/lastCheckpoint', { edition: 'china' }, ({ user, world }) => ({
    success: 1,
    newUser: isNew(user, world) ? 1 : 0,
    kgem: isNew(user, world) ? gift : 0,
  }));

  app.post('/user/updateNewUserReward', { edition: 'china' }, ({ user, world }) => {
    if (!isNew(user, world)) return { success: 0 };
    // Recorded along with the payment, so a repeated request stops at the check above.
    world.part(welcomed).add(user.uid);
    world.people.change(user, { kgem_balance: user.kgem_balance + gift });
    return { success: 1 };
  });
}
