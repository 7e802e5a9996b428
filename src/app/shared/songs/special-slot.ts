/** A place in the queue that is no ordinary one. */
export type SpecialSlot = 'express' | 'challenge' | 'gift' | 'transfer';

/** The editions name them in their own ways; international gift slots are ordinary ones with a mark. */
export function specialSlot(type: string, gslot = false): SpecialSlot | undefined {
  if (gslot) return 'gift';
  switch (type) {
    case 'gslot':
      return 'gift';
    case 'vip':
    case 'express_pass':
      return 'express';
    case 'challenge':
    case 'transfer':
      return type;
    default:
      return undefined;
  }
}

/** As translation keys. */
export const slotNames: Record<SpecialSlot, string> = {
  express: 'home2.Express Pass',
  challenge: 'home2.Challenger Slot',
  gift: 'home2.G Slot',
  transfer: 'song-queue.A place from a friend',
};
