export const dayMs = 86_400_000;

export function daysBetween(from: number, to: number): number {
  return Math.round((to - from) / dayMs);
}

export function daysLeft(until: number, now = Date.now()): number {
  return Math.max(0, daysBetween(now, until));
}

/** "2001-05-31", as forms have a day: of a moment, or of a text that begins so. Empty for what is none. */
export function isoDay(day: number | string = ''): string {
  if (typeof day === 'string' && !/^-?\d{5,}$/.test(day)) return day.slice(0, 10);
  const moment = new Date(Number(day));
  return isNaN(moment.getTime()) ? '' : moment.toISOString().slice(0, 10);
}

export type DayAge = 'today' | 'yesterday' | 'week' | 'older';

/** How lists tell how long ago something was. The day before begins 24 hours ago, so an earlier hour of it is of the week. */
export function dayAge(date: number, now: number): DayAge {
  if (new Date(date).toDateString() === new Date(now).toDateString()) return 'today';
  const days = Math.ceil((now - date) / dayMs);
  if (days === 1) return 'yesterday';
  return days > 1 && days < 7 ? 'week' : 'older';
}
