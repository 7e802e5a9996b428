/*
 * Shapes guilds and people into the plain records that the app's answers carry. The guild's totals
 * are summed from its members on every call, so none is stored here.
 */
import { type Guild, guildLevels, guilds, levelAt } from '../../world/guilds/guilds.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);

/** A guild as the app shows it. */
export function guildRecord(guild: Guild, world: World) {
  const { no, name, description, photo, authority, experience, members, places } = guild;
  const level = levelAt(experience);
  // Levels count from 1, so guildLevels[level] is where the next one starts: at level 2 it reads
  // the third entry.
  return {
    no,
    name,
    description,
    photo,
    authority,
    level,
    point_current: experience,
    // None after the last level.
    point_to: guildLevels[level] ?? 0,
    ranking: world.part(guilds).ranked().indexOf(guild) + 1,
    total_received: sum(members.map(({ received }) => received)),
    total_gifted: sum(members.map(({ given }) => given)),
    member_current: members.length,
    member_max: places,
  };
}

/**
 * Spread into other records; level 3 gives svip 3 and the badge "SVIP 3".
 */
export const svipOf = ({ svip_level }: Person, { picture }: World) => ({
  svip: svip_level,
  svip_badge: picture('badge', `SVIP ${svip_level}`),
});
