/*
 * Lets one guest send gifts to another and keeps track of which the receiver has seen. Sending
 * charges the giver first, then records the gift, credits points to the receiver, writes to their
 * chat and pushes a notice to the realtime tree. The unread list is built from the recorded gifts
 * not yet seen. Marking one as seen updates both the record and its chat message, which share the
 * same number.
 */
import { giftEffect } from '../../files/gift-effects.ts';
import { Reply } from '../../http/answer.ts';
import { type Services, international } from '../../http/paths.ts';
import { giftOf } from '../../world/gifts/gifts-catalogue.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';
import { type Person, wornBy } from '../../world/people/people.ts';
import { support } from '../../world/people/support.ts';
import { giftRecord, giftsBetweenPeople, unseenBy } from '../../world/gifts/gifts-between-people.ts';
import { chats } from '../../world/chat/conversations.ts';
import { befriend } from '../../world/chat/friendships.ts';
import { tellOfGift } from '../../world/chat/gifts.ts';

const offered = [
  'rose',
  'heart',
  'balloons',
  'microphone',
  'cake',
  'disco ball',
  'crown',
  'rocket',
  'palace',
];

/** Gifts from one guest to another. */
export default function ({ app, files }: Services) {
  app.post('/api/getP2PGiftList', international, ({ world }) => ({
    success: 1,
    data: offered.map((key) => giftRecord(giftOf(key)!, world)),
  }));

  app.post<{ no: string; messages?: string; qty: number; receiveruid: string; location: string }>(
    '/api/newP2pGift2',
    international,
    (call) => {
      const { body, user, world } = call;
      const gift = giftOf(body.no);
      const to = world.people.whoever(body.receiveruid);
      // Parts are dropped and anything unusable becomes 1: "3.7" gives 3, while "abc", 0 and -2
      // each give 1.
      const qty = Math.max(1, Math.floor(Number(body.qty)) || 1);
      if (!gift || !to || to === user) return { success: 0, message: 'There is no such gift.' };
      // The charge comes before every other change, so a giver without enough gems leaves no
      // trace.
      if (!world.part(givenGifts).charge(user, gift.gems * qty))
        return { success: 0, message: 'swal.Not enough K Gem' };
      const given = world.part(giftsBetweenPeople);
      const sent = { gift, qty, message: body.messages ?? '', location: body.location };
      // Numbers start at 1 and follow the list's length, which is read here before the push. After
      // it, given.length is that same number, and the chat message relies on this.
      given.push({ ...sent, no: given.length + 1, from: user, to, seen: false });
      world.people.change(to, { kpoint_balance: to.kpoint_balance + gift.points * qty });
      tellOfGift(call, user, to, {
        no: given.length,
        qty,
        message: sent.message,
        gift: giftRecord(gift, world),
      });
      world.part(support).add(user, to, gift.gems * qty);
      const outlet = world.outlet(body.location);
      // Friendship grows only when the location is a known outlet; the gift itself goes through
      // without one.
      if (outlet) befriend(call, user, to, gift.gems * qty, outlet);
      world.tree.push(`users/${to.uid}/gifting_p2p`, {
        senderuid: user.uid,
        sendername: user.name,
        senderpicture: user.picture,
        amount: gift.gems * qty,
        giftpicture: world.picture('gift', gift.key),
      });
      return { success: 1 };
    },
  );

  app.post<{ no: number }>('/api/updateP2PSeen', international, ({ body, user, world }) => {
    // The number must match in type too, and only the receiver can mark a gift.
    const given = world.part(giftsBetweenPeople).find(({ no, to }) => no === body.no && to === user);
    if (given) given.seen = true;
    const told = world
      .part(chats)
      .find(({ gift_no, receiver }) => gift_no === body.no && receiver === user.uid);
    if (told) told.message['gift_seen'] = 1;
    return { success: given || told ? 1 : 0 };
  });

  /** By giver. The amounts are those of the whole number sent. */
  app.post('/api/userGetP2PGifterUnread', international, ({ user, world }) => {
    const unseen = unseenBy(user, world);
    const giftsOf = (giver: Person) => unseen.filter(({ from }) => from === giver);
    // The set keeps the first appearance of each giver: gifts from A, B and A give A then B, with
    // A's unread number at 2. That number counts sendings, so three roses sent at once count as
    // one, while kc and kp cover all three.
    const givers = [...new Set(unseen.map(({ from }) => from))];
    const data = givers.map((giver) => ({
      name: giver.name,
      picture: giver.picture,
      title: wornBy(giver)[0]?.picture ?? '',
      unreadnumber: giftsOf(giver).length,
      gift: giftsOf(giver).map(({ no, qty, message, location, gift }) => ({
        ...giftRecord(gift, world),
        no,
        qty,
        messagges: message,
        location,
        kc: gift.gems * qty,
        kp: gift.points * qty,
      })),
    }));
    return { success: 1, data };
  });

  files.get('/effects/:name.svga', ({ params }) => {
    return new Reply(200, giftEffect(params.name), { 'Content-Type': 'application/octet-stream' });
  });
}
