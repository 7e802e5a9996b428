/*
 * Lets two friends open a friendship chest and shows them which ones still wait. A chest is a chat
 * message with a friendship_id, an expiry and a status, so every list here is read from the
 * conversations. The opening itself is left to redeemChest, reached by a scanned code or, in the
 * international edition, by the two having met today. The lists of both editions and the summary
 * share waitingFor.
 */
import { unseenBy } from '../../world/gifts/gifts-between-people.ts';
import { type Services, china, international } from '../../http/paths.ts';
import { type Person, wornBy } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';
import { haveMetToday, openSample, redeemChest, scanChest } from './opening.ts';
import { chats, otherSide } from '../../world/chat/conversations.ts';
import { isWaiting } from '../../world/chat/friendships.ts';

/** Friendship chests, which two people open together. */
export default function ({ app, onJoin }: Services) {
  onJoin(scanChest);

  /** The gifter has scanned the other one's code. */
  app.post('/user/redeemFriendship', (call) => {
    // The id comes under either name, and friendship_id wins when both are there.
    const id = call.body.friendship_id ?? call.body.id;
    // The sample is tried only when redeemChest returns null or undefined.
    const data = redeemChest(call, call.user, id) ?? openSample(call.world, call.user, id);
    return data ? { success: 1, data } : { success: 0 };
  });

  /** Without a code: the two have met today. */
  app.post('/user/redeemGifterFriendship', international, (call) => {
    const { body, user, world } = call;
    // Number makes an id sent as text match the numeric friendship_id.
    const found = world.part(chats).find(({ friendship_id }) => friendship_id === Number(body.friendship_id));
    // Only the giver can open a chest this way, and only until its expiry. Unknown, foreign and
    // expired chests get the same message.
    if (!found || found.message.sendby !== user.uid || Number(found.message['expiry']) < Date.now())
      return { success: 0, message: 'swal.This friendship is expired or does not exist' };
    // If the two have not met today, this is false before redeemChest is called, so the chest is
    // left as it was.
    const data = haveMetToday(found.chat) && redeemChest(call, user, body.friendship_id);
    return data ? { success: 1, data } : { success: 0 };
  });

  app.post('/api/getFriendshipById', ({ body, user, world }) => {
    const found = world.part(chats).find(({ friendship_id }) => friendship_id === Number(body.id));
    const [gifter, singer] = [found?.message.sendby, found?.message.receiver].map((uid) =>
      world.people.whoever(uid),
    );
    // Somebody who is neither giver nor singer gets the same empty list as for an id that does not
    // exist.
    if (!found || !gifter || !singer || ![gifter, singer].includes(user)) return { success: 1, data: [] };
    const entry = {
      id: found.message['friendship_id'],
      contributorid: gifter.uid,
      contributorname: gifter.name,
      contributorpicture: gifter.picture,
      singerid: singer.uid,
      singername: singer.name,
      singerpicture: singer.picture,
      chat_id: found.chat.id,
      expire: found.message['expiry'],
    };
    return { success: 1, data: [entry] };
  });

  /** Each row names both: the giver, and whoever was given the chest. */
  app.post('/user/getFriendship', international, ({ user, world }) => ({
    success: 1,
    data: waitingFor(user, world).map(({ chest, giver, singer }) => ({
      ...chest,
      name: giver.name,
      picture: giver.picture,
      titlepicture: wornBy(giver)[0]?.picture ?? '',
      name2: singer.name,
      picture2: singer.picture,
      titlepicture2: wornBy(singer)[0]?.picture ?? '',
    })),
  }));
  // Unlike the international list, each row shows one person: the friend, whichever of the two
  // gave the chest.
  app.post('/user/getFriendshipList', china, ({ user, world }) => ({
    success: 1,
    data: waitingFor(user, world).map(({ chest, giver, singer }) => {
      const friend = giver === user ? singer : giver;
      return { ...chest, name: friend.name, picture: friend.picture, badge: wornBy(friend)[0]?.picture };
    }),
  }));

  app.post('/user/p2pFriendshipUnlist', ({ user, world }) => {
    const chests = waitingFor(user, world);
    // Math.min of no numbers is Infinity, which is why the date below is left undefined when there
    // are no chests.
    const date = Math.min(...chests.map(({ chest }) => chest.expiry));
    // The Set counts people, not gifts: three unseen gifts from two givers make a total of 2.
    const givers = new Set(unseenBy(user, world).map(({ from }) => from)).size;
    const rewards = [
      { type: 'friendship', total: chests.length, date: chests.length ? date : undefined },
      { type: 'p2p', total: givers },
    ];
    // A kind of reward with a total of 0 is left out, so a user with nothing waiting gets an empty
    // list.
    return { success: 1, data: rewards.filter(({ total }) => total) };
  });
}

/** The chests that somebody can still open with a friend. */
function waitingFor(person: Person, world: World) {
  // Chests in both directions are gathered, those the person gave and those they were given. The
  // sender of the message decides who is giver and who is singer.
  return world
    .part(chats)
    .of(person)
    .flatMap((chat) => {
      const friend = otherSide(chat, person).person;
      return chat.messages.filter(isWaiting).map((message) => ({
        giver: message.sendby === person.uid ? person : friend,
        singer: message.sendby === person.uid ? friend : person,
        chest: {
          id: message['friendship_id'],
          uid: message.receiver,
          sendby: message.sendby,
          tier: message['friendship_tier'],
          expiry: Number(message['expiry']),
          status: message['friendship_status'],
        },
      }));
    });
}
