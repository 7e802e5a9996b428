/*
 * Checks seatIn: ids match across text and number, and guildid 0 counts as no guild.
 */
import { seatIn } from './standing';

it.each([
  [{ id: '12' }, { guildid: 12 }, 'own'],
  [{ id: 12, role: 'Member' }, { guildid: 5 }, 'other'],
  [{}, { guildid: 12 }, 'other'],
  [{ id: 12 }, { guildid: 0 }, 'outside'],
  [{}, {}, undefined],
])('whoever opens %o as %o is there as: %s', (entry, user, seat) => {
  expect(seatIn(entry, user)).toBe(seat);
});
