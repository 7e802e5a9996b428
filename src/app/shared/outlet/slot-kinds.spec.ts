/*
 * Pins how words in page addresses turn into kinds of places and back, and where a song for a kind
 * is booked. The first table compares kindAsked with kindToBook, the round trip sends the bookable
 * kinds through addressOf and kindToBook, and the last table checks wayOf with and without a pass.
 */
import { EditionName } from '../../core/edition';
import { SlotKind, addressOf, kindAsked, kindToBook, slotKinds, wayOf } from './slot-kinds';

describe('what an address asks for', () => {
  // The last two columns differ where a kind has an address but no way: 'change' abroad is booked
  // as 'song', and 'djsong' in China as nothing. 'constructor' is a name that plain objects
  // inherit, so a lookup by property would find it; the search by address does not.
  it.each<[EditionName, string, boolean, SlotKind | undefined, SlotKind | undefined]>([
    ['international', 'sing', false, 'song', 'song'],
    ['international', 'sing', true, 'gift', 'gift'],
    ['international', 'vip', false, 'express', 'express'],
    ['international', 'rap', false, 'rap', 'rap'],
    ['international', 'transfer', false, 'transfer', 'transfer'],
    ['international', 'change', false, 'change', 'song'],
    ['international', 'not known yet', false, 'song', 'song'],
    ['international', 'constructor', false, 'song', 'song'],
    ['china', 'gslot', false, 'gift', 'gift'],
    ['china', 'express_pass', false, 'express', 'express'],
    ['china', 'vip', false, 'express', 'express'],
    ['china', 'djsong', false, 'party', undefined],
    ['china', 'rap', false, undefined, undefined],
    ['china', 'not known yet', false, undefined, undefined],
  ])('%s, "%s", as a gift slot: %s', (edition, type, gslot, asked, booked) => {
    expect([kindAsked(type, edition, gslot), kindToBook(type, edition, gslot)]).toEqual([asked, booked]);
  });

  it.each<EditionName>(['international', 'china'])('is the same that was written: %s', (edition) => {
    // Kinds without a way are left out, as kindToBook does not give them back.
    const kinds = (Object.keys(slotKinds) as SlotKind[]).filter((kind) => slotKinds[kind][edition]?.way);
    const read = kinds.map((kind) => {
      const { type, gslot } = addressOf(kind, edition);
      // The mark has to travel along: abroad a gift is written as 'sing' with gslot, and without
      // it would be read as 'song'.
      return kindToBook(type, edition, !!gslot);
    });
    expect(read).toEqual(kinds);
  });
});

// A pass changes the way only where a kind has a passWay: rap moves to newSongWithTicket, while
// gift and challenge keep their ordinary way.
it.each<[EditionName, SlotKind, boolean, string, string]>([
  ['international', 'song', false, '/user/newSong', 'normal'],
  ['international', 'rap', true, '/user/newSongWithTicket', 'normal'],
  ['international', 'gift', true, '/user/bookGSlot', 'normal'],
  ['international', 'express', true, '/user/grabSeatByTicket', 'vipexpress'],
  ['international', 'express', false, '/user/grabSeatByKCash', 'vipkgem'],
  ['international', 'challenge', true, '/user/newChallenge', 'challenge'],
  ['china', 'gift', true, '/user/bookGSlotSong', 'gslot'],
  ['china', 'song', true, '/user/bookSong', 'singing_pass'],
  ['china', 'challenge', true, '/user/grabSong', 'challenge'],
  ['china', 'transfer', false, '/user/grabSong', 'express_pass'],
])('%s: a song for "%s", paid with a pass: %s, goes to %s', (edition, kind, byPass, path, name) => {
  expect(wayOf(kind, edition, byPass)).toEqual({ path, name });
});
