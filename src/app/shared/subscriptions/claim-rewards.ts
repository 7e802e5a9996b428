import type { RewardTile } from '../payments/rewards';

/** What the account service gives for a day. */
export interface ClaimReward {
  key: string;
  value: unknown;
  /** Of a voucher. */
  thumbnail?: string;
}

const kinds: Record<string, [type: string, title: string] | undefined> = {
  KGEM: ['kcredit', 'topup.KGEM'],
  SING_PASS: ['singing', 'topup.Sing Pass'],
  EXPRESS_PASS: ['express', 'topup.Express Pass'],
  GSLOT_PASS: ['gslot', 'new_subscription.GSlot Pass'],
  THEME: ['theme', 'topup.Theme'],
  TITLE: ['title', 'topup.Title'],
  VOUCHER: ['voucher', 'topup.Voucher'],
};

/** Of a kind that the app does not know, it shows the name that came. */
export function claimTiles(rewards: ClaimReward[]): RewardTile[] {
  return rewards.map(({ key, value, thumbnail }) => {
    const [type, title] = kinds[key] ?? ['', key];
    const isVoucher = key === 'VOUCHER';
    return { type, title, value: `+${isVoucher ? 1 : value}`, picture: isVoucher ? thumbnail : undefined };
  });
}
