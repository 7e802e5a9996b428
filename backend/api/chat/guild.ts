import type { Services } from '../../http/paths.ts';
import type { Person } from '../../world/people.ts';
import { chatRecords } from './records.ts';
import { chatRooms } from './rooms.ts';

const guild = { guildid: 71, guilddetails: { guild_name: '月下和声', guild_photo: '' } };

export const guildRoom = { country: 'china', location: 'global', guildId: String(guild.guildid) };

/** Two of the China cast sing in a guild. */
export const guildOf = ({ uid }: Person) => (['cn-03', 'cn-04'].includes(uid) ? guild : undefined);

/** Members of a guild have its chat among theirs. */
export default function ({ share, fill }: Services) {
  share('user', (person) => guildOf(person) ?? {});
  fill(({ world }) => {
    const speaker = world.people.whoever('cn-04')!;
    const words = {
      ...world.part(chatRecords).speaker(speaker),
      msg: '周五老地方见！',
      date: Date.now() - 3600_000,
    };
    world.part(chatRooms).say(speaker, guildRoom, words);
  });
}
