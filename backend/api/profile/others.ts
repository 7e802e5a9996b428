/*
 * Lets one guest look at another's titles and profile, and invite them into a guild. The profile
 * route finds the person first, then gathers follower counts, gift sums and guild details from
 * separate parts of the world and joins them with the lists built by history.ts. It passes the
 * person looked at, not the caller, to those helpers, so everything in the answer describes the
 * same person.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import { follows } from '../../world/people/follows.ts';
import { sumOf, support } from '../../world/people/support.ts';
import { guildOf, guilds } from '../../world/guilds/guilds.ts';
import { ownBadge } from '../../world/people/titles.ts';
import { chinaRecords, contributions } from './history.ts';

/** What guests see of each other beyond the public record. */
export default function ({ app }: Services) {
  app.post('/api/getOtherTitleInventory', ({ body, world }) => ({
    success: 1,
    data: (world.people.get(body.uid)?.titles ?? []).map(({ type, picture }) => ({
      type,
      picture: { English: picture },
      date: 0,
    })),
  }));

  app.post('/user/getOthersProfile', china, (call) => {
    const person = call.world.people.whoever(call.body.userid);
    if (!person) return { success: 0 };
    const { uid, name, picture, svip_level, user_level, verifiedsing, account, titles } = person;
    const sums = call.world.part(support);
    const all = call.world.part(follows);
    // A person may have no guild. Each guild field below is guarded by this value and stays
    // undefined then, while the rest of the profile is still answered.
    const guild = guildOf(person);
    return {
      success: 1,
      data: {
        uid,
        name,
        picture,
        svip_level,
        user_level,
        verifiedsing,
        description: account.description,
        iglink: account.igLink,
        fblink: account.fbLink,
        verifiedbadge: call.world.picture('badge', 'Verified'),
        follower: all.fansOf(person).length,
        following: all.followedBy(person).length,
        total_contributor: sumOf(sums.by(person)),
        total_receive: sumOf(sums.of(person)),
        guildid: guild?.guildid,
        guildname: guild?.guilddetails.guild_name,
        guildbadge: guild && call.world.picture('badge', guild.guilddetails.guild_name),
        guild_position: guild && 3,
        guildclass: guild && 'bronze',
        guildclass_line: guild && 'bronze',
        country_code: guild && 'CN',
      },
      contributors: contributions(person, call),
      badges: titles.map((badge) => ownBadge(badge, person)),
      historyRecords: chinaRecords(person, call),
    };
  });

  app.post('/user/guildInviteMember', china, ({ body, user, world }: Call) => {
    const person = world.people.get(body.userid, 'china');
    // The invitation is tried only when the uid exists in the China edition; an unknown person and
    // a declined invitation both answer 0.
    return { success: person && world.part(guilds).invite(person, user) ? 1 : 0 };
  });
}
