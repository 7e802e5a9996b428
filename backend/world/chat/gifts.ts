/*
 * Writes a gift into the conversation as a `p2p` message, a type that people of the house reply
 * to.
 */
import type { Backend } from '../../backend.ts';
import type { Person } from '../people/people.ts';
import { chats } from './conversations.ts';
import { deliver } from './delivery.ts';

interface SentGift {
  no: number;
  qty: number;
  message: string;
  gift: { name: string; thumbnail: string; effect: string; kc: number; kp: number };
}

/** A gift between two people stands in their conversation as well. */
export function tellOfGift(
  backend: Backend,
  from: Person,
  to: Person,
  { no, qty, message, gift }: SentGift,
): void {
  // A conversation belongs to a single edition, so a gift across editions leaves no message.
  if (from.edition !== to.edition) return;
  // Points and amount are passed on as they are, not multiplied by the quantity.
  deliver(backend, backend.world.part(chats).between(from, to), from, {
    type: 'p2p',
    msg: message,
    gift_no: no,
    gift_name: gift.name,
    gift_thumbnail: gift.thumbnail,
    gift_effect: gift.effect,
    gift_qty: qty,
    gift_point: gift.kp,
    gift_amount: gift.kc,
    gift_seen: 0,
  });
}
