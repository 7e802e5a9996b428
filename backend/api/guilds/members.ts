/*
 * Answers the China app's requests about a guild's members, their roles and the people who ask to
 * join. Reading takes the guild from the request body, while changing anything works on the
 * caller's own guild and checks the caller's role first. A missing right gives the refused answer,
 * and a person or request that can't be found gives gone. Accepting and declining share one
 * wrapper that does the check before the action runs.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import { type Role, readAuthority, roles } from '../../world/guilds/guild-roles.ts';
import { type Guild, guilds, isMaster, may, membershipOf } from '../../world/guilds/guilds.ts';
import { wornBy } from '../../world/people/people.ts';
import { presence } from '../../world/people/presence.ts';
import { svipOf } from './guild-record.ts';

const refused = { success: 0, message: '你的公会职位没有这个权限。' };
const gone = { success: 0, message: '这位歌友已经不在名单上了。' };

/** Who is in a guild, with what role, and who asks to join. Whoever acts is the one with the phone. */
export default function ({ app }: Services) {
  // The number may come as no or as guildid; no wins when both are there. An unknown guild gives
  // undefined, which the member list turns into an empty list and the request count into 0.
  const guildOf = ({ body, world }: Call) => world.part(guilds).get(body.no ?? body.guildid);

  app.post('/user/getGuildMember', china, (call) => {
    const members = guildOf(call)?.members ?? [];
    const online = call.world.part(presence).around(call.user);
    // Counts the members with a higher sum, so equal sums share a place and the next one is
    // skipped: 30, 20, 20, 10 give 1, 2, 2, 4.
    const place = (by: 'given' | 'received', sum: number) =>
      members.filter((member) => member[by] > sum).length + 1;
    return {
      success: 1,
      data: members.map(({ person, role, joined, given, received }) => ({
        uid: person.uid,
        name: person.name,
        picture: person.picture,
        role,
        joindate: joined,
        ...svipOf(person, call.world),
        qidol: person.user_level,
        title_picture: wornBy(person)[0]?.picture,
        onlineoutlet: online.find((one) => one.person === person)?.outlet.name,
        giftpoint: given,
        giftranking: place('given', given),
        receivedpoint: received,
        receivedranking: place('received', received),
      })),
    };
  });

  app.post('/user/GuildUpdateRole', china, ({ body, user, world }) => {
    const role = body.role as Role;
    const person = world.people.whoever(body.userid);
    if (!isMaster(user) || !roles.includes(role)) return refused;
    // Both guilds must match, and the person must exist: for an unknown person and a caller
    // without a guild, undefined would equal undefined.
    const member = person?.guild === user.guild && person && membershipOf(person);
    if (!member) return gone;
    // Masters can't give up their own role here, as that would leave the guild without one. They
    // pass it on by naming another member.
    if (person === user) return role === 'Guild Master' ? { success: 1 } : refused;
    // The old master steps down in the same request that raises the new one, so the guild doesn't
    // end up with two.
    if (role === 'Guild Master') membershipOf(user)!.role = 'Member';
    member.role = role;
    return { success: 1 };
  });

  app.post('/user/removeGuild', china, ({ body, user, world }) => {
    const person = world.people.whoever(body.userid);
    // Nobody can expel a Guild Master. An unknown person passes this check and gets the gone
    // answer from the next line.
    if (!may(user, 'expelMembers') || (person && isMaster(person))) return refused;
    if (!person || person.guild !== user.guild) return gone;
    world.part(guilds).leave(person);
    return { success: 1 };
  });

  app.post('/user/getGuildRequestNumber', china, (call) => ({
    success: 1,
    data: { requestnumber: guildOf(call)?.requests.length ?? 0 },
  }));

  app.post('/user/getGuildRequestList', china, (call) => ({
    success: 1,
    data: guildOf(call)?.requests.map(({ no, person, date }) => ({
      no,
      date,
      name: person.name,
      picture: person.picture,
      ...svipOf(person, call.world),
      titleobj: wornBy(person)[0]?.picture,
    })),
  }));

  // Wraps an action on a join request. The guild is the caller's own, so a request number from
  // another guild finds nothing.
  const answer = (act: (guild: Guild, no: string, call: Call) => object) => (call: Call) => {
    const { guild } = call.user;
    return guild && may(call.user, 'acceptApplication') ? act(guild, call.body.no, call) : refused;
  };
  // Compares as text, because the number in the body may arrive as a string.
  const isIt = (no: string) => (request: { no: number }) => String(request.no) === String(no);

  app.post(
    '/user/guildAcceptRequest',
    china,
    answer((guild, no, { world }) => {
      const request = guild.requests.find(isIt(no));
      if (!request) return gone;
      // A false result from enter is reported as a full guild.
      const isIn = world.part(guilds).enter(guild, request.person);
      return isIn ? { success: 1 } : { success: 0, message: '公会已经满员了。' };
    }),
  );

  app.post(
    '/user/guildDeclineRequest',
    china,
    answer((guild, no) => {
      // Declining a request that is no longer there succeeds too, since the list is simply left as
      // it was.
      guild.requests = guild.requests.filter((request) => !isIt(no)(request));
      return { success: 1 };
    }),
  );

  /** The profile of the guild, with what its roles may do: that is the Guild Master's to say. */
  app.post('/user/GuildUpdateDetail', china, ({ body, user }) => {
    const { guild } = user;
    // Without a guild and without a number both sides read "undefined" and match, so the next
    // check still has to ask for a guild.
    if (String(guild?.no) !== String(body.no)) return refused;
    if (!guild || !(isMaster(user) || may(user, 'changeGuildName'))) return refused;
    const { name, description, photo } = body;
    Object.assign(guild, { name, description, photo });
    // Other roles with the right to change the name may edit the profile, but an authority they
    // send is ignored. A falsy result from readAuthority keeps the present authority.
    const authority = isMaster(user) && readAuthority(body.authority);
    if (authority) guild.authority = authority;
    return { success: 1 };
  });
}
