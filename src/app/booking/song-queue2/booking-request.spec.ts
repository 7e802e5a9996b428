import { bookingPath, chinaWay, modeFor, tableNumber } from './booking-request';

describe('the booking request', () => {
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

  it('names the table only where and while it is the guest’s', () => {
    const table = { tableName: 'T8', location: 'river', date: 1000 };
    expect(tableNumber(table, 'river', 86_400_999)).toBe('T8');
    expect(tableNumber(table, 'river', 86_401_000)).toBe('');
    expect(tableNumber(table, 'harbour', 1000)).toBe('');
    expect(tableNumber(null, 'river', 1000)).toBe('');
  });
});
