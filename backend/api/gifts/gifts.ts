/*
 * Handles gifts to the singers on stage, from the catalogue to the charge and the record of who
 * gave. The routes of both editions turn their own request shapes into one Sending, and send
 * charges for it and credits the first slot of the outlet's queue. Lucky gifts take their own
 * path, because they can pay gems back. At the start, the gift tables and the score levels are
 * written to the realtime tree for phones and screens to read.
 */
import { refuse } from '../../http/answer.ts';
import { type Call, type Services, china, international } from '../../http/paths.ts';
import {
  type Gift,
  categoryTable,
  formOf,
  giftCategories,
  giftTable,
  luckyGifts,
  personalGifts,
  giftOf,
} from '../../world/gifts/gifts-catalogue.ts';
import { givenGifts, milestones } from '../../world/gifts/gifts.ts';
import type { Outlet } from '../../world/house/outlets.ts';
import { chinaEntry } from '../../world/stage/queue-entries.ts';
import type { World } from '../../world/world.ts';
import { befriend } from '../../world/chat/friendships.ts';

/**
 * What send needs, whichever edition asked. The gift is undefined when the catalogue has no match,
 * and send turns that down.
 */
interface Sending {
  gift: Gift | undefined;
  location: string;
  /** The song that the giver has seen on stage. */
  song: string;
  receivers: string[];
  free?: boolean;
}

interface InternationalGift {
  no?: string;
  /** The older sheet names the gift here. */
  key?: string;
  kcredit?: number;
  saveto: string;
  uids: string[];
  location: string;
  firebasekey: string;
}

interface ChinaGift {
  key: string;
  receiveruids: string[];
  location: string;
  song_key: string;
}

interface LuckyGift {
  gift_id: string;
  queue_uuid: string;
  recipients: string[];
}

/** The price comes back so many times, at the first prize, the second and the third. */
const prizes = [1, 3, 10];

/** Gifts for whoever is on stage. They cost what the catalogue says, whatever the request does. */
export default function ({ app, account, fill }: Services) {
  fill(({ world }) => fillTree(world));

  // Serves a route in each edition; the edition of the call picks the categories.
  const catalogue = ({ edition, world }: Call<unknown>) => ({
    success: 1,
    data: giftCategories(edition, world.picture),
  });
  app.post('/user/getGift', international, catalogue);
  app.post('/user/readGift', china, catalogue);
  app.post('/user/getPersonalizeGift', international, ({ world }) => ({
    success: 1,
    data: personalGifts(world.picture),
  }));

  for (const path of ['/api/newGift4', '/api/newGiftToMultiple3', '/api/newGift', '/api/newGiftToMultiple']) {
    app.post<InternationalGift>(path, international, (call) => {
      const { no, key = '', kcredit = 0, saveto, uids, location, firebasekey } = call.body;
      // Newer requests name the gift by no; without one, it is found by key and kcredit together.
      const gift = no ? giftOf(no) : formOf(key, kcredit);
      const mark = `countries/${call.user.country}/freeTrigger/${location}/${call.user.uid}`;
      // Only the older form of request can be free, only at the outlet where the gift is free, and
      // only while the tree holds no mark for this guest there.
      const free = !no && gift?.freeAt === location && !call.world.tree.get(mark);
      // A list of receivers wins; an empty or missing one falls back to the single saveto.
      const receivers = uids?.length ? uids : [saveto];
      const sent = send(call, { gift, location, song: firebasekey, receivers, free });
      // Not a refusal: the gift has already gone through, and the reply tells the phone which song
      // is on stage now.
      return 'newKey' in sent ? { success: false, newsong: true, ...sent } : sent;
    });
  }

  app.post<ChinaGift>('/user/sendGift', china, (call) => {
    const { key, receiveruids, location, song_key } = call.body;
    const sent = send(call, { gift: giftOf(key), location, song: song_key, receivers: receiveruids });
    return 'newKey' in sent ? { success: 0, newsong: 1, ...sent } : sent;
  });

  app.post('/user/getCurrentSong', china, (call) => {
    const outlet = call.world.outlet(call.body.location);
    const song = outlet && onStage(call, outlet);
    return song ? { success: 1, data: song } : { success: 0 };
  });

  /** Gives back what nobody used of the gifts for a song; there is nothing left over here. */
  app.post('/api/giftBack', () => ({ success: 1 }));

  account.get('/core/v2/gift', ({ world }) => luckyGifts(world.picture));
  account.post<LuckyGift>('/core/v2/gift/transaction', (call) => {
    const { body, query, world, user } = call;
    // Refuse never returns, so gift is certain to exist from here on.
    const gift = giftOf(body.gift_id) ?? refuse(30003, 'There is no such gift.');
    if (!world.part(givenGifts).charge(user, gift.gems)) refuse(20123, 'Not enough K GEM.');
    const outlet = world.outlet(query.outletCode);
    const slot = outlet && call.queues.of(outlet)[0];
    // With an empty stage the gift is still charged and can still win, but no singer receives it.
    if (slot) world.part(givenGifts).give(user, gift, outlet, slot, body.recipients, call.night);

    // Zero means no prize. Tier 2 on a gift of 50 gems pays back 150, as the second factor is 3.
    const tier_level = world.chance.whole(0, prizes.length);
    const currency_amount = tier_level ? gift.gems * prizes[tier_level - 1] : 0;
    // Comes after the charge, so a prize can't help to pay for the gift that won it.
    world.people.change(user, { kgem_balance: user.kgem_balance + currency_amount });
    return { detail: { amount: gift.gems }, rebate: { currency_amount, tier_level } };
  });
}

/** What phones read of gifts in the realtime database. */
function fillTree({ tree, countries, outlets, picture }: World): void {
  for (const { key } of countries) {
    // Each country's table is built from its own outlets only.
    const own = outlets.filter(({ country }) => country === key);
    tree.set(`countries/${key}/generalIcon`, giftTable(own, picture));
    tree.set(`countries/${key}/categories`, categoryTable());
  }
  const levels = milestones.scores.map((score) => ({ score }));
  for (const { country, id } of outlets) {
    tree.set(`countries/${country}/outlets/${id}/screen/tier`, { levels, frequency: milestones.frequency });
  }
}

/** When the song is over, the gift goes to the next one; in China nobody pays for an empty stage. */
function send(call: Call<unknown>, { gift, location, song, receivers, free }: Sending) {
  const { world, queues, night, user, edition } = call;
  const outlet = world.outlet(location);
  if (!gift || !outlet) return { success: false, message: 'There is no such gift.' };
  const slot = queues.of(outlet)[0];
  // An empty stage is free in China only; elsewhere the giver pays even though nobody receives the
  // gift.
  const isFree = free || (!slot && edition === 'china');
  if (!isFree && !world.part(givenGifts).charge(user, gift.gems))
    return { success: false, message: 'swal.Not enough K Gem' };
  if (slot) {
    world.part(givenGifts).give(user, gift, outlet, slot, receivers, night);
    // Befriends only receivers who are singers of the current slot, so someone who has left the
    // stage is passed over. Each of them counts the full price, not a share of it.
    const singers = slot.singers.filter(({ uid }) => receivers.includes(uid));
    for (const singer of singers) befriend(call, user, singer, gift.gems, outlet);
  }
  // A phone that saw an empty stage sends no_songkey_ and the location, which counts as up to date
  // only while the stage is still empty.
  const isSeen = slot ? slot.key === song : song === `no_songkey_${location}`;
  // An empty newKey tells the phone that the song has ended and no other has begun.
  return isSeen ? { success: true } : { newKey: slot?.key ?? '' };
}

/** The song on stage with all that a guest of the China edition sees of it. */
function onStage({ queues, world }: Call<unknown>, outlet: Outlet) {
  const slot = queues.of(outlet)[0];
  // A slot without singers counts as an empty stage, and the route then answers 0.
  if (!slot?.singers.length) return undefined;
  const gifters = world
    .part(givenGifts)
    .supporters(outlet, slot)
    .map(({ person: { uid, name, picture }, total }) => ({ uid, name, picture, total }));
  return { ...chinaEntry(outlet, slot, world.picture), gifters };
}
