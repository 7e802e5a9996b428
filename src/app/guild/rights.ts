import { GuildRoleAuthority } from '../core/records/guild';

/** From the highest down; the records of a guild's roles stand in this order. */
export const roles = ['Guild Master', 'Deputy', 'Captain', 'Senior', 'Member'] as const;
type Role = (typeof roles)[number];
export type Right = Exclude<keyof GuildRoleAuthority, 'name'>;

export const permissions: readonly { label: string; key: Right }[] = [
  { label: 'Change Guild Name', key: 'changeGuildName' },
  { label: 'Create Notice', key: 'createNotice' },
  { label: 'Accept Application', key: 'acceptApplication' },
  { label: 'Promote Members', key: 'promoteMembers' },
  { label: 'Demote Members', key: 'demoteMembers' },
  { label: 'Expel Members', key: 'expelMembers' },
  { label: 'Chatroom', key: 'chatroom' },
  { label: 'Purchase Guild Collection', key: 'purchaseCollection' },
  { label: 'Share Guild Achievements', key: 'shareAchievements' },
];

/** Guild services say yes as a number, a switch or a text. */
export const isYes = (value: unknown) => value === true || value === 1 || value === '1';

/** The record of the guest's own role, as their user record carries it. What cannot be read grants nothing. */
export function ownAuthority(text: string | null | undefined): Partial<GuildRoleAuthority> {
  try {
    const record: unknown = JSON.parse(text || '{}');
    return typeof record === 'object' && record ? record : {};
  } catch {
    return {};
  }
}

export const may = (own: Partial<GuildRoleAuthority>, right: Right) => isYes(own[right]);

/** Gives out the roles, and stays whatever the own rights say. */
export const isMaster = ({ name }: Partial<GuildRoleAuthority>) => name === 'Guild Master';

/** Somebody of an unknown role stands last. */
export function rankOf(role: string | undefined): number {
  const rank = roles.indexOf(role as Role);
  return rank < 0 ? roles.length : rank;
}
