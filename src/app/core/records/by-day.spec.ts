/*
 * Feeds `byDay` three moments around one local midnight, out of order.
 */
import { byDay } from './by-day';

it('puts the records of one local day together, the newest first', () => {
  const at = (day: number, hour: number, minute = 0) => ({
    date: new Date(2027, 0, day, hour, minute).getTime(),
  });
  const early = at(4, 0, 1);
  const late = at(4, 23, 59);
  // Two minutes after `late`, yet another day.
  const next = at(5, 0, 1);
  expect(byDay([early, next, late]).map(({ records }) => records)).toEqual([[next], [late, early]]);
});
