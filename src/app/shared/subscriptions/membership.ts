import { VipMembershipTier } from '../../core/records/settings';
import { UserInfo } from '../../core/records/user';

const none = 'nomembership';

/** The guest's tier of VIP membership; without one that holds now there is a tier for everybody else. */
export function membershipOf(
  { vip_key, vip_expiry = 0 }: UserInfo,
  tiers: VipMembershipTier[],
  now: number,
): { tier?: VipMembershipTier; name: string; isMember: boolean } {
  const own = now < vip_expiry ? tiers.find(({ id }) => id === vip_key) : undefined;
  const tier = own ?? tiers.find(({ id }) => id === none);
  return { tier, name: tier?.name ?? '', isMember: !!tier && tier.id !== none };
}
