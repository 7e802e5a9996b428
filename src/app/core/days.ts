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
