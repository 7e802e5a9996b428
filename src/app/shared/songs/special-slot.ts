/** What a song can be chosen for besides an ordinary place in the queue. */
export type SpecialSlot = 'express' | 'challenge' | 'gift' | 'transfer' | 'change' | 'party';

/** As the addresses of the pages name them; an international gift slot is an ordinary one with a mark. */
const slots = new Map<string, SpecialSlot>([
  ['vip', 'express'],
  ['express_pass', 'express'],
  ['challenge', 'challenge'],
  ['gslot', 'gift'],
  ['transfer', 'transfer'],
  ['change', 'change'],
  ['djsong', 'party'],
]);

export function specialSlot(type: string, gslot = false): SpecialSlot | undefined {
  return gslot ? 'gift' : slots.get(type);
}

/** As translation keys. */
export const slotNames: Record<SpecialSlot, string> = {
  express: 'home2.Express Pass',
  challenge: 'home2.Challenger Slot',
  gift: 'home2.G Slot',
  transfer: 'song-queue.A place from a friend',
  change: 'changesong.Another song in the place of yours',
  party: 'changesong.DJ Song',
};
