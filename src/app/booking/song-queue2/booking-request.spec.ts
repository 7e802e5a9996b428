/*
 * Pins down, as tables of cases, which backend path and type a slot leads to, for the general
 * requests and for those of the China edition.
 */
import { bookingPath, chinaWay, modeFor } from './booking-request';

describe('the booking request', () => {
  // An empty page object means neither pass nor gift slot. With both set, the gift slot wins; for
  // vip, the express passes held decide, not the pass flag.
  it.each([
    ['sing', 0, {}, '/user/newSong'],
    ['sing', 0, { pass: true }, '/user/newSongWithTicket'],
    ['sing', 0, { pass: true, gslot: true }, '/user/bookGSlot'],
    ['transfer', 2, {}, '/user/newSong'],
    ['vip', 2, {}, '/user/grabSeatByTicket'],
    ['vip', 0, { pass: true }, '/user/grabSeatByKCash'],
    ['challenge', 2, {}, '/user/newChallenge'],
    ['challenge', 2, { gslot: true }, '/user/bookGSlot'],
  ])('%s with %i express passes and %o goes to %s', (type, passes, page, path) => {
    expect(bookingPath(modeFor(type, passes), { gslot: false, pass: false, ...page })).toBe(path);
  });

  it.each([
    ['gslot', true, '/user/bookGSlotSong', 'gslot'],
    ['sing', false, '/user/bookSong', 'singing'],
    ['sing', true, '/user/bookSong', 'singing_pass'],
    ['challenge', true, '/user/grabSong', 'challenge'],
    ['express_pass', false, '/user/grabSong', 'express_pass'],
    ['transfer', false, '/user/grabSong', 'express_pass'],
  ])('in the China edition, %s goes out as it should', (slot, pass, path, type) => {
    expect(chinaWay(slot, pass)).toEqual({ path, type });
  });
});
