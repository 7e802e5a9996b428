import { soundRecords } from '../records/sound-records';
import { SvipLevel, UserInfo, UserLevelEntry } from '../records/user';

type SvipFields = Pick<
  UserInfo,
  | 'svip_badge'
  | 'svip_benefits'
  | 'svip_max_level'
  | 'svip_next_level_kgem'
  | 'svip_current_level_kgem'
  | 'svip_maintain_kgem'
>;

type UserLevelFields = Pick<
  UserInfo,
  | 'user_level_name'
  | 'user_level_badge'
  | 'user_level_bonus'
  | 'user_level_max_level'
  | 'user_level_next_level_bonus'
  | 'user_level_next_level_kpoint'
  | 'user_level_next_level_badge'
  | 'user_level_maintain_kpoint'
>;

/** What pages show of an SVIP level; undefined when the table, sorted by threshold, lacks it. */
export function deriveSvipFields(level: number | undefined, table: SvipLevel[]): SvipFields | undefined {
  const position = table.findIndex((entry) => entry.level === level);
  const current = table[position];
  if (!current) return undefined;
  const next = table[position + 1];
  return {
    svip_badge: current.svip_badge,
    svip_benefits: current,
    svip_max_level: !next,
    svip_next_level_kgem: next ? next.kgem_from - current.kgem_from : current.kgem_from / 2,
    svip_current_level_kgem: current.kgem_from,
    svip_maintain_kgem: current.maintain,
  };
}

/** The form for records that the socket pushes: keeping a level costs half the way to the next one. */
export function deriveSocketSvipFields(user: UserInfo, table: SvipLevel[]): SvipFields | undefined {
  const fields = deriveSvipFields(user.svip_level, table);
  if (!fields) return undefined;
  const gap = fields.svip_next_level_kgem ?? 0;
  return {
    ...fields,
    svip_current_level_kgem: user.svip_current_level_kgem ?? fields.svip_current_level_kgem,
    svip_maintain_kgem: fields.svip_max_level ? gap : gap / 2,
  };
}

/** What pages show of a user level; undefined when the library, sorted by threshold, lacks it. */
export function deriveUserLevelFields(
  level: number | undefined,
  library: UserLevelEntry[],
): UserLevelFields | undefined {
  const position = library.findIndex((entry) => entry.tier === level);
  const current = library[position];
  if (!current) return undefined;
  const next = library[position + 1];
  const shown = next ?? current;
  const half = current.kpoint_from / 2;
  const gap = next && next.kpoint_from - current.kpoint_from;
  return {
    user_level_name: current.name,
    user_level_badge: current.badge,
    user_level_bonus: current.bonus - 100,
    user_level_max_level: !next,
    user_level_next_level_bonus: shown.bonus - 100,
    user_level_next_level_badge: shown.badge,
    user_level_next_level_kpoint: gap ?? half,
    user_level_maintain_kpoint: gap === undefined ? half : 0.7 * gap,
  };
}

export function levelsInOrder(library: UserLevelEntry[]): UserLevelEntry[] {
  return soundRecords<UserLevelEntry>(library, 'tier', 'kpoint_from').sort(
    (a, b) => a.kpoint_from - b.kpoint_from,
  );
}

/** The form for records that the socket pushes, which may bring the name of the level. */
export function deriveSocketUserLevelFields(
  user: UserInfo,
  library: UserLevelEntry[],
): UserLevelFields | undefined {
  const fields = deriveUserLevelFields(user.user_level, library);
  return fields && { ...fields, user_level_name: user.user_level_name ?? fields.user_level_name };
}

/** The table as pages list it: every level up to the user's is achieved. */
export function markAchieved(table: SvipLevel[], level: number | undefined): SvipLevel[] {
  const position = table.findIndex((entry) => entry.level === level);
  return table.map((entry, index) => ({ ...entry, achieved: index <= position }));
}
