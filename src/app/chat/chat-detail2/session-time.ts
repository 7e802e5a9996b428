import { addDays, format, startOfDay } from 'date-fns';

const quarterMs = 15 * 60_000;
const day = (time: number | Date) => format(time, 'yyyy-MM-dd');

/** Sessions begin on the quarter hour: the next one of these, which may be tomorrow's first. */
export function nextSlot(now: number): { date: string; time: string } {
  const next = Math.ceil(now / quarterMs) * quarterMs;
  return { date: day(next), time: format(next, 'HH:mm') };
}

/** The quarter hours of a day that are still to come. */
export function slotsOf(date: string, now: number): string[] {
  const midnight = startOfDay(date ? new Date(`${date}T00:00`) : now).getTime();
  const end = addDays(midnight, 1).getTime();
  const all = Array.from(
    { length: Math.round((end - midnight) / quarterMs) },
    (_, at) => midnight + at * quarterMs,
  );
  return [...new Set(all.filter((slot) => slot > now).map((slot) => format(slot, 'HH:mm')))];
}

export const momentOf = (date: string, time: string) => new Date(`${date}T${time}`).getTime();
