import { Switch } from './settings';

/** The guest's place in a guild, or an invitation to one. */
export interface GuildMembership {
  id?: number | string;
  /** The role that an invitation offers. */
  role?: string;
  /** The notice that brought the invitation. */
  notino?: number | null;
}

export interface GuildInfo {
  no?: number | string;
  name?: string;
  description?: string;
  photo?: string;
  level?: number;
  /** Towards the next level, which begins at `point_to`. */
  point_current?: number;
  point_to?: number;
  ranking?: number;
  total_received?: number;
  total_gifted?: number;
  member_current?: number;
  member_max?: number;
  /** From the Guild Master down to the Member. */
  authority?: GuildRoleAuthority[];
}

/** What a role may do. */
export interface GuildRoleAuthority {
  name: string;
  changeGuildName?: Switch;
  createNotice?: Switch;
  acceptApplication?: Switch;
  promoteMembers?: Switch;
  demoteMembers?: Switch;
  expelMembers?: Switch;
  chatroom?: Switch;
  purchaseCollection?: Switch;
  shareAchievements?: Switch;
}

export interface GuildBenefit {
  title: string;
  subtitle?: string;
  photo?: string;
}

export interface GuildLevelUpNotice {
  guild_details?: Pick<GuildInfo, 'name' | 'photo'>;
  new_level?: number;
  benefit_display?: GuildBenefit[];
}

export interface MemberLevelUpNotice {
  badge?: string;
  new_level?: number;
  /** In hundredths. */
  bonus?: number;
  /** So many of the guild are behind now. */
  percentage?: number;
}
