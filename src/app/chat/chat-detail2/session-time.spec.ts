/*
 * Pins down how times are rounded up to quarter hours, which slots a day offers and how a duration
 * is worded.
 */
import { duration } from '../../shared/coaches/duration';
import { nextSlot, slotsOf } from './session-time';

/**
 * Months count from 0, so 2 is March; the time is local, as in the code under test.
 */
const at = (hour: number, minute: number) => new Date(2025, 2, 12, hour, minute).getTime();

it.each([
  [at(20, 15), '2025-03-12', '20:15'],
  [at(20, 16), '2025-03-12', '20:30'],
  [at(23, 50), '2025-03-13', '00:00'],
])('a session can begin at the next quarter hour', (now, date, time) => {
  expect(nextSlot(now)).toEqual({ date, time });
});

it('offers what is left of today, and the whole of tomorrow', () => {
  expect(slotsOf('2025-03-12', at(23, 10))).toEqual(['23:15', '23:30', '23:45']);
  // 24 hours of 4 quarters make 96, midnight included.
  expect(slotsOf('2025-03-13', at(23, 10))).toHaveLength(96);
});

it.each([
  [90, '1h 30m'],
  [60, '1h'],
  [45, '45m'],
  [0, ''],
])('reads %s minutes as "%s"', (minutes, text) => {
  expect(duration(minutes)).toBe(text);
});
