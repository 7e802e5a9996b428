import { TextByLanguage } from './settings';

/** One form of a gift that grows as it is sent again. */
export interface GiftLevel {
  name: string;
  thumbnail?: string;
  url?: string;
  kc: number;
  hp?: number;
  /** What it is worth to whoever gets it. */
  kp?: number;
  giftkey: string;
}

export interface GiftItem {
  /** Counts its sends. */
  no: string | number;
  /** Names it in a request; each of its levels has one of its own. */
  giftkey: string;
  /** Its place in the realtime database. */
  key?: string;
  name: string;
  thumbnail?: string;
  picture?: string;
  /** The price in K GEM, and the one before a discount. */
  kc: number;
  orikc?: number;
  discount?: number;
  kpoint?: number;
  /** Grows as it is sent again during one song. */
  trigger?: number | boolean;
  levels?: { l0: GiftLevel; l1: GiftLevel; l2?: GiftLevel };
  svip?: number | boolean;
  svip_level?: number;
  stockLimit?: number;
  /** Offered under the stage. */
  recommanded?: number | boolean;
  multiplier?: number | boolean;
  multiplier_list?: Record<string, object>;
}

export interface GiftCategory {
  no: number;
  name: TextByLanguage;
  gift_list: GiftItem[];
}
