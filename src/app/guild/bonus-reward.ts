import { soundRecords } from '../core/records/sound-records';

/** What a member gets for a level: a chest that waits, or one that has been opened. */
export interface GuildBonusReward {
  no: number | string;
  status?: string;
  /** In K POINT. */
  bonus?: number;
  actiondate?: number | string;
  chest?: string;
  chest_open?: string;
  badge_frame?: string;
  currency?: string;
}

export const rewardsOf = (rewards: unknown, status: 'Pending' | 'Redeemed') =>
  soundRecords<GuildBonusReward>(rewards, 'no').filter((reward) => reward.status === status);
