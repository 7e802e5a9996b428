import { isRecord } from '../../core/records/sound-records';
import { GuildBonusReward } from '../bonus-reward';

/** The reward that an address names; undefined when it names none. */
export function rewardOf(text: string | undefined): GuildBonusReward | undefined {
  try {
    const reward: unknown = JSON.parse(text ?? '');
    return isRecord<GuildBonusReward>(reward) && reward.no != null ? reward : undefined;
  } catch {
    return undefined;
  }
}

/** In the money of the country, with two decimals at most. */
export function bonusWorth(bonus: number | undefined, rate: unknown): number {
  return Math.round((bonus ?? 0) * (Number(rate) || 0) * 100) / 100;
}
