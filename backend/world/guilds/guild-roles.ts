/** From the highest down. */
export const roles = ['Guild Master', 'Deputy', 'Captain', 'Senior', 'Member'] as const;
export type Role = (typeof roles)[number];

const rights = [
  'changeGuildName',
  'createNotice',
  'acceptApplication',
  'promoteMembers',
  'demoteMembers',
  'expelMembers',
  'chatroom',
  'purchaseCollection',
  'shareAchievements',
] as const;
export type Right = (typeof rights)[number];

/** What a role may do. */
export type Authority = { name: Role } & Record<Right, boolean>;

const everybody: Right[] = ['chatroom', 'shareAchievements'];
const granted: Record<Role, readonly Right[]> = {
  'Guild Master': rights,
  Deputy: [...everybody, 'createNotice', 'acceptApplication', 'promoteMembers', 'expelMembers'],
  Captain: [...everybody, 'createNotice', 'acceptApplication'],
  Senior: [...everybody, 'createNotice'],
  Member: everybody,
};

/** What every guild begins with. */
export const firstAuthority = (): Authority[] => roles.map((name) => authorityOf(name, granted[name]));

/** Takes a list that a phone has sent: all five roles, each right as a plain yes or no. */
export function readAuthority(text: unknown): Authority[] | undefined {
  try {
    const list: unknown = JSON.parse(String(text));
    if (!Array.isArray(list) || list.length !== roles.length) return undefined;
    return roles.map((name, place) =>
      authorityOf(
        name,
        rights.filter((right) => [true, 1, '1'].includes(list[place]?.[right])),
      ),
    );
  } catch {
    return undefined;
  }
}

function authorityOf(name: Role, those: readonly Right[]): Authority {
  const flags = rights.map((right) => [right, those.includes(right)]);
  return { name, ...(Object.fromEntries(flags) as Record<Right, boolean>) };
}
