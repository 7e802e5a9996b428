import { diamond, flash, gift, mic, ribbon, sparkles, ticket } from 'ionicons/icons';

/** What a subscription gives in a day, as the account service lists it. */
export interface SubscriptionReward {
  key: string;
  value: string | number;
  /** A voucher has a picture of its own. */
  thumbnail?: string;
}

/** The same, as the guest sees it. */
export interface ShownReward {
  /** A translation key. */
  name: string;
  icon: string;
  picture?: string;
  amount: string | number;
}

const kinds: Record<string, { name: string; icon: string }> = {
  KGEM: { name: 'topup.KGEM', icon: diamond },
  SING_PASS: { name: 'topup.Sing Pass', icon: mic },
  EXPRESS_PASS: { name: 'topup.Express Pass', icon: flash },
  GSLOT_PASS: { name: 'new_subscription.GSlot Pass', icon: gift },
  THEME: { name: 'topup.Theme', icon: sparkles },
  TITLE: { name: 'topup.Title', icon: ribbon },
  VOUCHER: { name: 'topup.Voucher', icon: ticket },
};

/** A kind that the app does not know keeps its name. */
export function shownReward({ key, value, thumbnail }: SubscriptionReward): ShownReward {
  const kind = kinds[key] ?? { name: key, icon: gift };
  return key === 'VOUCHER' ? { ...kind, picture: thumbnail, amount: 1 } : { ...kind, amount: value };
}
