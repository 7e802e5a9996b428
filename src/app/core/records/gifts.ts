import { Switch, TextByLanguage } from './settings';

export interface GiftCategory {
  no: number;
  name: TextByLanguage;
  svip?: Switch;
  svip_level?: number;
  gift_list: GiftItem[];
}

/** One gift of the catalogue. */
export interface GiftItem {
  no: string | number;
  /** What a sent gift is told by; each level of a gift that grows has its own. */
  giftkey?: string;
  /** In the realtime database, under the country's `generalIcon`, where its stock is. */
  key?: string;
  name: string;
  thumbnail?: string;
  picture?: string;
  url?: string;
  /** The price in gems, and the one before a discount. */
  kc: number;
  orikc?: number;
  discount?: Switch;
  /** What it is worth in points. Personal gifts have it as `kp`. */
  kpoint?: number;
  kp?: number;
  hp?: number;
  /** It grows with the number sent, through its levels. */
  trigger?: Switch;
  levels?: { l0: GiftTierLevel; l1: GiftTierLevel; l2?: GiftTierLevel };
  /** The outlet's first one is free. */
  temp_free?: Switch;
  svip?: Switch;
  svip_level?: number;
  multiplier?: Switch;
  multiplier_list?: Record<string, { lvl: number; [field: string]: unknown }>;
  /** The outlet has only so many. */
  stockLimit?: Switch;
  recommanded?: Switch;
}

export interface GiftTierLevel {
  name: string;
  thumbnail?: string;
  url?: string;
  kc: number;
  kp?: number;
  hp?: number;
  giftkey: string;
}

/** Gifts of the core service, which may win gems back. */
export interface LuckyGiftSection {
  id: string | number;
  name: string;
  description?: string;
  items?: LuckyGift[];
}

export interface LuckyGift {
  id: string | number;
  thumbnail_url: string;
  kgem: number;
  kpoint?: number;
}

export interface LuckyGiftReceipt {
  detail: { amount: number };
  /** The gems won back, and at which prize. */
  rebate?: { currency_amount?: number; tier_level?: number };
}
