/*
 * Pays a single gift of 88 gems to accounts that are new, and puts up a notice for Singapore. Both
 * editions go through welcome, which checks, remembers and pays in one go. The set of those who
 * were paid is held by the world.
 */
import { type Services, china } from '../../http/paths.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

/** In gems. */
const gift = 88;

/** Whoever has taken the gift that a new account brings. */
const welcomed = (_world: World) => new Set<Person>();

/** The cast has been here before. */
const isNew = (person: Person, world: World) =>
  !/^[a-z]+-\d+$/.test(person.uid) && !world.part(welcomed).has(person);

/**
 * Marking the person is what makes a repeated call stop at the check. A balance of 12 becomes 100
 * on the first call, and the second returns false and leaves it at 100.
 */
function welcome(person: Person, world: World): boolean {
  if (!isNew(person, world)) return false;
  world.part(welcomed).add(person);
  world.people.change(person, { kgem_balance: person.kgem_balance + gift });
  return true;
}

/** What awaits guests when they come for the first time. */
export default function ({ app, fill }: Services) {
  app.post('/api/lastCheckpoint', ({ user, world }) => {
    if (welcome(user, world)) world.tree.set(`users/${user.uid}/bonuspoint/${user.country}`, gift);
    return { success: 1 };
  });

  // This only looks. The answer stays 1 until one of the other two routes has paid the gift.
  app.post('/user/lastCheckpoint', china, ({ user, world }) => ({
    success: 1,
    newUser: isNew(user, world) ? 1 : 0,
    kgem: isNew(user, world) ? gift : 0,
  }));
  app.post('/user/updateNewUserReward', china, ({ user, world }) => ({
    success: welcome(user, world) ? 1 : 0,
  }));

  fill(({ world }) => {
    world.tree.set('countries/singapore/notice', {
      showNotice: 1,
      picture: world.picture('banner', 'House rules'),
      description: 'Cheer for everybody. Be kind on the screen. Leave the microphone as you found it.',
    });
  });
}
