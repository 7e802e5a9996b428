/*
 * Shows the guilds and their rankings, and moves users in and out of them. A user asks to join and
 * waits for an answer, or enters at once on an invitation that carries a role. Requests and
 * invitations are kept on the guild itself, while entering and leaving go through the guilds part
 * of the world. Every user record shared with phones also gains the person's guild fields, if they
 * have any.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import {
  type Invitation,
  authorityOf,
  guildOf,
  guilds,
  isMaster,
  levelAt,
} from '../../world/guilds/guilds.ts';
import { guildRecord, svipOf } from './guild-record.ts';

const full = { success: 0, message: '这个公会已经满员了。' };
const taken = { success: 0, message: '你已经在一个公会里了。' };
const unknown = { success: 0, message: '没有找到这个公会。' };

/** The guilds, and the ways in and out of them. */
export default function ({ app, share, fill }: Services) {
  // Everybody's place is settled before anybody asks.
  fill(({ world }) => void world.part(guilds));

  share('user', (person) => {
    // The authority is sent as JSON text inside the record, not as an object; a person without one
    // adds no fields.
    const authority = authorityOf(person);
    return authority ? { ...guildOf(person), guild_authority: JSON.stringify(authority) } : {};
  });

  app.post('/user/getGuildLeaderboard', china, ({ world }) => ({
    success: 1,
    data: world
      .part(guilds)
      .ranked()
      .map(({ no, name, photo, experience, members, places }) => ({
        no,
        name,
        photo,
        level: levelAt(experience),
        point_current: experience,
        member_current: members.length,
        member_max: places,
      })),
  }));

  app.post('/user/getGuildByNo', china, ({ body, world }) => {
    const guild = world.part(guilds).get(body.no);
    // An unknown number still succeeds, with an empty list.
    return { success: 1, data: guild ? [guildRecord(guild, world)] : [] };
  });

  // Builds both rankings from the same rows; only the column that sorts them differs. The sort
  // makes a copy, so the guild's own order of members stays as it was.
  const board = (by: 'given' | 'received') => (call: Call) => ({
    success: 1,
    data: (call.world.part(guilds).get(call.body.guildid)?.members ?? [])
      .toSorted((a, b) => b[by] - a[by])
      .map(({ person, given, received }) => ({
        userid: person.uid,
        name: person.name,
        picture: person.picture,
        ...svipOf(person, call.world),
        giftpoint: given,
        receivedpoint: received,
      })),
  });
  app.post('/user/getGuildGifterLeaderboard', china, board('given'));
  app.post('/user/getGuildSingerLeaderboard', china, board('received'));

  app.post('/user/checkGuildRequest', china, ({ body, user, world }) => ({
    success: 1,
    data: world
      .part(guilds)
      .get(body.guildid)
      ?.requests.filter(({ person }) => person === user)
      .map(({ no, date }) => ({ no, date })),
  }));

  app.post('/user/requestJoinGuild', china, ({ answers, body, user, world }) => {
    const all = world.part(guilds);
    const guild = all.get(body.guildid);
    if (!guild) return unknown;
    if (user.guild) return taken;
    if (guild.members.length >= guild.places) return full;
    // Asking twice succeeds without adding a second request.
    if (guild.requests.some(({ person }) => person === user)) return { success: 1 };
    const request = all.ask(guild, user);
    const master = guild.members.find(({ person }) => isMaster(person))?.person;
    // Only a master who is a guest of the house is asked here; otherwise the request stays open on
    // the guild.
    if (master && world.guests.isOfHouse(master))
      answers.ask(master, (agrees) => {
        // The answer comes later, and by then the request may be gone; nothing is left to decide.
        if (!guild.requests.includes(request)) return;
        // Enter runs only on a yes. A no, or a yes that can't be carried out, drops the request.
        if (!agrees || !all.enter(guild, user))
          guild.requests = guild.requests.filter((open) => open !== request);
      });
    return { success: 1 };
  });

  app.post('/user/directEnterGuild', china, ({ body, user, world }) => {
    const guild = world.part(guilds).get(body.guildid);
    if (!guild) return unknown;
    if (user.guild) return taken;
    const invitation = guild.invitations.find(({ person }) => person === user);
    // No invitation and one without a role are turned down alike, since the role is what the user
    // enters with.
    if (!invitation?.role) return { success: 0, message: '这个邀请已经失效了。' };
    return world.part(guilds).enter(guild, user, invitation.role) ? { success: 1 } : full;
  });

  app.post('/user/rejectGuildInvite', china, ({ body, user, world }) => {
    const isIt = ({ no, person }: Invitation) => person === user && String(no) === String(body.no);
    // The request names no guild, so all of them are searched. Matching the person as well keeps a
    // user from removing someone else's invitation.
    for (const guild of world.part(guilds).all)
      guild.invitations = guild.invitations.filter((invitation) => !isIt(invitation));
    return { success: 1 };
  });

  app.post('/user/leaveGuild', china, ({ user, world }) => {
    if (isMaster(user)) return { success: 0, message: '会长不能退出自己的公会。' };
    world.part(guilds).leave(user);
    return { success: 1 };
  });
}
