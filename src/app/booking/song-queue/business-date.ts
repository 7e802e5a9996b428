import { format, subHours } from 'date-fns';

/** The day of the house, which ends at six in the morning. */
export function businessDate(now: Date): string {
  return format(subHours(now, 6), 'yyyyMMdd');
}
