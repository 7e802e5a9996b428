/*
 * Hands over a fill step that stores the suggested phrases in the world's tree and then writes
 * invented private and public messages through the same `chats` and `chatRooms` parts that the
 * routes read. Private talks come first, then a coach's invitation, then the rooms of each
 * country. The gift is told last, so it lands after the older lines between `my-12` and `my-01`.
 * Dates are counted back from one moment, and each talk is written oldest first.
 */
import type { Services } from '../../http/paths.ts';
import { giftOf } from '../../world/gifts/gifts-catalogue.ts';
import { giftRecord } from '../../world/gifts/gifts-between-people.ts';
import { type Draft, chats } from '../../world/chat/conversations.ts';
import { tellOfGift } from '../../world/chat/gifts.ts';
import { chatRecords } from '../../world/chat/records.ts';
import { chatRooms } from '../../world/chat/rooms.ts';
import { hints, openers, starters } from './starters.ts';
import { phrasesOf } from '../../world/chat/words.ts';
import { coaches, writeInvitation } from './sessions.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

/**
 * These are milliseconds, as `Date.now()` counts, so they can be added to and taken from a date
 * directly.
 */
const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

/** What was said before the phones came: `my-01` and `cn-01` know many people already. */
export default function ({ fill, share }: Services) {
  fill((backend) => {
    const { world } = backend;
    // The two sets can share one object because their keys differ: `openers` has `line1` and so
    // on, `starters` has `s_message` and `l_message`.
    world.tree.set('chatMessages', { ...openers, ...starters });
    world.tree.set('chatMessages2', hints);
    fillChats(world);
    const [giver, me] = ['my-12', 'my-01'].map((uid) => world.people.whoever(uid)!);
    const gift = giftRecord(giftOf('crown')!, world);
    tellOfGift(backend, giver, me, { no: 0, qty: 3, message: 'For that last chorus!', gift });
  });
  // China gets the starters with its country settings, without the openers; other countries get
  // nothing extra from here.
  share('countrySettings', ({ key }) => (key === 'china' ? { chatMessages: starters } : {}));
}

/**
 * Everything hangs on a single `now`, so the distances between messages stay exact however long
 * the filling takes.
 */
function fillChats(world: World): void {
  const { people, chance, outlets, countries } = world;
  const talks = world.part(chats);
  const rooms = world.part(chatRooms);
  const now = Date.now();
  const person = (uid: string) => people.whoever(uid)!;
  const write = (from: Person, to: Person, draft: Draft) => talks.write(talks.between(from, to), from, draft);
  // Raised before use and shared by both casts, so no two chests here have the same id: the first
  // gets 801, the fourth 804. `redeemChest` finds a chest by this id.
  let friendship = 800;
  // Expiry is two days after the chest's own date, not after now: one from 30 minutes ago has 47.5
  // hours left.
  const chest = (from: Person, to: Person, tier: number, ago: number) =>
    write(from, to, {
      type: 'friendship',
      msg: 'A friendship chest is waiting',
      date: now - ago,
      friendship_id: ++friendship,
      friendship_tier: tier,
      friendship_status: 'Pending',
      expiry: now + 2 * day - ago,
      score: 1200 * tier,
    });

  for (const cast of ['my', 'cn']) {
    const me = person(`${cast}-01`);
    const { talk, replies } = phrasesOf(me);
    // Friends 09 to 32 get a talk each; `padStart` turns 9 into the `09` that the uids use.
    for (let place = 9; place < 33; place++) {
      const friend = person(`${cast}-${String(place).padStart(2, '0')}`);
      // Each further friend spoke 7 hours earlier: number 9 was last heard 7 hours ago, number 32
      // a full week ago.
      const last = now - (place - 8) * 7 * hour;
      // With the first friend there is much to scroll back to.
      const lines = place === 9 ? 60 : chance.whole(1, 5);
      for (let line = lines; line >= 0; line--) {
        const speaker = line % 2 ? me : friend;
        const msg = line ? talk[(lines - line) % talk.length] : chance.pick(replies);
        write(speaker, speaker === me ? friend : me, {
          msg,
          date: last - line * (place === 9 ? 40 : 7) * minute,
        });
      }
      const { messages, sides } = talks.between(me, friend);
      const one = sides.find((side) => side.person === me)!;
      one.pin = place === 11;
      one.mute = place === 14;
      // Friends 9 and 10 keep their last two messages beyond the read mark. Where there are fewer
      // than three messages, the mark is 0.
      one.read = messages.at(place > 10 ? -1 : -3)?.chatcontent_id ?? 0;
    }
    const neighbour = person(`${cast}-02`);
    write(neighbour, me, { msg: replies[1], date: now - 50 * minute });
    // One chest in each direction, so that `01` is receiver of the first and gifter of the second.
    const giver = person(`${cast}-10`);
    chest(giver, me, 1, 30 * minute);
    chest(me, giver, 2, 20 * minute);
  }

  const coach = person('my-05');
  write(coach, person('my-01'), {
    msg: 'Your last song was lovely. Shall we work on the high notes?',
    date: now - hour,
  });
  // Seven in the evening of the next day, in the server's own time zone.
  const tomorrow = new Date(now + day).setHours(19, 0, 0, 0);
  const session = world.part(coaches).invite(coach, person('my-01'), outlets[0], tomorrow, 300);
  // Must be set before `writeInvitation`, which copies the state into the message. The customer's
  // side stays false, so the invitation can still be answered.
  session.angel_agreement = 'accepted';
  writeInvitation(world, session);

  for (const { key } of countries) {
    const here = [...people].filter(({ country, ofHouse }) => country === key && ofHouse);
    // Outlet rooms go by the outlet's key in China and by its id elsewhere; messages under the
    // other name would land in a room of their own.
    const places = [
      'global',
      ...outlets
        .filter(({ country }) => country === key)
        .map(({ id, key: name }) => (key === 'china' ? name : id)),
    ];
    // A country without people of the house has no host, and gets no messages at all.
    if (here.length) {
      // Only the older chat of a country tells these.
      const place = { country: key, location: 'notices' };
      const [host] = here;
      const header = { English: 'Happy hour until eight', Chinese: '欢乐时光到八点' };
      const msg = 'Songs cost half.';
      rooms.say(host, place, { type: 'system', header, msg, date: now - 20 * minute });
      const { name, picture } = host;
      const party = { name, picture, party_title: `${name} ♪ 20`, no: 1207, location: outlets[0].name };
      rooms.say(host, place, { type: 'partyroom', testing: [party], date: now - 15 * minute });
    }
    for (const location of here.length ? places : []) {
      // 45 lines at 11 minutes each: the oldest is from 8 hours and 15 minutes ago, the newest
      // from 11 minutes ago.
      for (let line = 45; line > 0; line--) {
        const speaker = chance.pick(here);
        const { aloud } = phrasesOf(speaker);
        // So that nobody repeats what has just been said.
        const msg = aloud[(line * 3) % aloud.length];
        rooms.say(
          speaker,
          { country: key, location },
          { ...world.part(chatRecords).speaker(speaker), msg, date: now - line * 11 * minute },
        );
      }
    }
  }
}
