import { format, startOfDay, subDays } from 'date-fns';

const noon = 12 * 3600_000;

/** A night at an outlet belongs to the day on which it began: a new one begins after noon. */
export function businessDay(now: Date): string {
  const isNew = now.getTime() > startOfDay(now).getTime() + noon;
  return format(isNew ? now : subDays(now, 1), 'yyyyMMdd');
}
