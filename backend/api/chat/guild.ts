/*
 * Names the chat room of a guild, keeps people from outside out of it, and gives the first guild
 * an opening message. The key from guildRoomOf decides where messages are stored, so whoever
 * writes to or reads a guild's chat has to use the same one.
 */
import { Refusal } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import type { Right } from '../../world/guilds/guild-roles.ts';
import { type Guild, guilds, may } from '../../world/guilds/guilds.ts';
import type { Person } from '../../world/people/people.ts';
import { chatRecords } from '../../world/chat/records.ts';
import { chatRooms } from '../../world/chat/rooms.ts';

export const guildRoomOf = ({ no }: Guild) => ({
  country: 'china',
  location: 'global',
  guildId: String(no),
});

/** The chat of a guild is for its members. */
export function checkMember(user: Person, guild: unknown, right?: Right): void {
  // Both numbers are compared as text, since the guild may arrive as either. Without a right,
  // membership is enough; with one, may has to grant it as well. The function returns nothing and
  // refuses by throwing.
  if (String(user.guild?.no) !== String(guild) || (right && !may(user, right)))
    throw new Refusal(403, { success: 0, message: '只有公会成员可以在这里聊天。' });
}

/** Members of a guild have its chat among theirs. */
export default function ({ fill }: Services) {
  // The message is dated an hour back, so the room does not look as if somebody had just written.
  fill(({ world }) => {
    const speaker = world.people.whoever('cn-04')!;
    const words = {
      ...world.part(chatRecords).speaker(speaker),
      msg: '周五老地方见！',
      date: Date.now() - 3600_000,
    };
    const [home] = world.part(guilds).all;
    world.part(chatRooms).say(speaker, guildRoomOf(home), words);
  });
}
