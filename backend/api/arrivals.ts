import type { Services } from '../http/paths.ts';
import type { World } from '../world/world.ts';

const gems = 88;

/** Whose first visit has brought them the gift. */
const greeted = (_world: World) => new Set<string>();

/** What awaits guests of the international edition when they arrive. */
export default function ({ onJoin, fill }: Services) {
  onJoin((uid, { world }) => {
    const guest = world.people.get(uid, 'international');
    // The cast has been here before.
    if (!guest || /^[a-z]+-\d+$/.test(uid) || world.part(greeted).has(uid)) return;
    world.part(greeted).add(uid);
    world.people.change(guest, { kgem_balance: guest.kgem_balance + gems });
    world.tree.set(`users/${uid}/bonuspoint/${guest.country}`, gems);
  });

  fill(({ world }) => {
    world.tree.set('countries/singapore/notice', {
      showNotice: 1,
      picture: world.picture('banner', 'House rules'),
      description: 'Cheer for everybody. Be kind on the screen. Leave the microphone as you found it.',
    });
  });
}
