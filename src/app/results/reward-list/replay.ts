import { P2pGiftEntry } from '../../shared/gifts/p2p/p2p-gift';

/** Somebody whose gifts the guest has not seen yet. */
export interface P2pGifterEntry {
  name: string;
  picture?: string;
  title?: string;
  unreadnumber?: number;
  /** Price and worth are those of the whole number sent. */
  gift: P2pGiftEntry[];
}

/** The gifts as the player counts them, one by one. */
export function replayOf({ gift, name, picture, title }: P2pGifterEntry): P2pGiftEntry[] {
  return gift.map((one) => {
    const qty = one.qty || 1;
    return { ...one, kc: one.kc / qty, kp: one.kp / qty, name, picture, title, redeem: false };
  });
}
