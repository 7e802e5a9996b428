import { VipMembershipTier } from '../../core/records/settings';
import { UserInfo } from '../../core/records/user';

const none = 'nomembership';

/** The guest's tier of VIP membership; a membership that has run out is none. */
export function membershipOf(
  { vip_key = none, vip_expiry = 0 }: UserInfo,
  tiers: VipMembershipTier[],
  now: number,
): { tier?: VipMembershipTier; name: string; isMember: boolean } {
  const key = now < vip_expiry ? vip_key : none;
  const tier = tiers.find(({ id }) => id === key);
  return { tier, name: tier?.name ?? '', isMember: !!tier && tier.id !== none };
}
