/*
 * Shows profiles and keeps who follows and who blocks whom. The editions name their request fields
 * differently, so small factories take a field name and return the handler for it. Those handlers
 * look the person up and change the follows or blocks part on behalf of the caller. Lists of
 * follows and public profiles are shaped by the functions at the end.
 */
import { type Call, type Services, china, international } from '../http/paths.ts';
import { blocks } from '../world/people/blocks.ts';
import { type Follow, follows } from '../world/people/follows.ts';
import { svipTable, userLevelTable } from '../world/people/levels.ts';
import { wordsOf } from '../world/words.ts';
import { type Person, titleOf } from '../world/people/people.ts';
import { sumOf, support } from '../world/people/support.ts';

/** What guests are to each other. */
export default function ({ app }: Services) {
  // An unknown uid is no failure here: the answer succeeds with an empty profile.
  app.post('/api/getProfile', (call) => {
    const person = call.world.people.get(call.body.userid, call.edition);
    return { success: 1, data: person ? publicProfile(person, call) : {} };
  });

  app.post('/api/getFollowers', international, (call) => ({
    success: 1,
    data: call.world
      .part(follows)
      .fansOf(named(call))
      .map((follow) => entry(follow, follow.fan)),
  }));
  app.post('/api/getFollowing', international, (call) => ({
    success: 1,
    data: call.world
      .part(follows)
      .followedBy(named(call))
      .map((follow) => entry(follow, follow.followed)),
  }));

  // Success means that the person exists, so following somebody again also answers 1.
  const follow = (field: string) => (call: Call) => {
    const person = call.world.people.whoever(call.body[field]);
    if (person) call.world.part(follows).add(call.user, person);
    return { success: person ? 1 : 0 };
  };
  // Here success also needs remove to report that it took something away.
  const unfollow = (field: string) => (call: Call) => {
    const person = call.world.people.whoever(call.body[field]);
    return { success: person && call.world.part(follows).remove(call.user, person) ? 1 : 0 };
  };
  app.post('/api/likeUser', international, follow('followerid'));
  app.post('/api/unlikeUser', international, unfollow('followerid'));
  app.post('/user/likeUser', follow('tofollow_uid'));
  app.post('/user/unlikeUser', unfollow('tounfollow_uid'));
  // China's page of what a song has earned asks in a way of its own.
  app.post('/api/likeUser', china, follow('tofollow_uid'));
  // The capital U in this field differs from the one in /user/unlikeUser, and the spelling has to
  // match what the phone sends.
  app.post('/api/unlikeUser', china, unfollow('toUnfollow_uid'));

  app.post('/api/removeFollower', international, ({ body, user, world }) => {
    const fan = world.people.whoever(body.followerid);
    // The order of the arguments is turned round compared with unfollow: the fan is the one who
    // follows, and the caller is the one followed.
    return { success: fan && world.part(follows).remove(fan, user) ? 1 : 0 };
  });

  app.post('/api/getBlockedUsers', ({ user, world }) => ({
    success: 1,
    blockedUser: world.part(blocks).by(user),
  }));
  // Guests cannot block themselves; that answers 0, just as an unknown uid does.
  const block = (field: string) => (call: Call) => {
    const person = call.world.people.whoever(call.body[field]);
    if (person && person !== call.user) call.world.part(blocks).add(call.user, person);
    return { success: person && person !== call.user ? 1 : 0 };
  };
  const unblock = (field: string) => (call: Call) => {
    const person = call.world.people.whoever(call.body[field]);
    return { success: person && call.world.part(blocks).remove(call.user, person) ? 1 : 0 };
  };
  app.post('/api/blockUser', international, block('blockuid'));
  app.post('/api/unblockUser', international, unblock('blockuid'));
  app.post('/user/blockUser', china, block('toblock_uid'));
  app.post('/user/unblockUser', china, unblock('tounblock_uid'));
}

/**
 * Without a known userid the lists are those of the caller.
 */
function named({ body, edition, user, world }: Call): Person {
  return world.people.get(body.userid, edition) ?? user;
}

/**
 * The follow gives both uids, while the person passed beside it is the side to show: the fan in a
 * list of followers, the followed in the other. The details sit in a list of one.
 */
function entry({ fan, followed, date }: Follow, { name, picture, user_level: rank }: Person) {
  return { userid: fan.uid, followid: followed.uid, date, json_agg: [{ name, picture, rank }] };
}

function publicProfile(person: Person, { world }: Call) {
  const { uid, name, picture, svip_level, user_level, verifiedsing, phone_country, phone_number } = person;
  const sums = world.part(support);
  // Badges are looked up by level in the tables, and level 0 gets an empty text below whatever the
  // tables hold.
  const svip = svipTable(world.picture).find(({ level }) => level === svip_level);
  // The words of the table follow the edition of the person shown, not that of the viewer.
  const level = userLevelTable(world.picture, wordsOf(person.edition)).find(
    ({ tier }) => tier === user_level,
  );
  return {
    uid,
    name,
    picture,
    gender: person.account.gender === 'F' ? 'Female' : 'Male',
    rank: String(user_level),
    titleobj: titleOf(person),
    svip_level,
    svip_badge: svip_level ? svip?.svip_badge : '',
    user_level,
    user_level_badge: user_level ? level?.badge : '',
    verifiedsing,
    verifiedbadge: world.picture('badge', 'Verified'),
    total_gift: sumOf(sums.by(person)),
    total_receive: sumOf(sums.of(person)),
    phone_country,
    phone_number,
  };
}
