/** One of the gifts that guests send each other. */
export interface P2pGiftItem {
  no: string | number;
  name: string;
  thumbnail: string;
  /** The address of its animation. */
  effect: string;
  /** Price and worth of one. */
  kc: number;
  kp: number;
}

/** One such gift that the guest has got. */
export interface P2pGiftEntry {
  no: string | number;
  qty: number;
  /** Price and worth of one. */
  kc: number;
  kp: number;
  effect: string;
  thumbnail: string;
  /** Of whoever has sent it. */
  name: string;
  picture?: string;
  title?: string;
  messagges?: string;
  location?: string;
  /** The backend knows that it was seen. */
  redeem?: boolean;
}
