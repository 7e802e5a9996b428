export const aDay = 24 * 3600_000;
export const aYear = 365 * aDay;

/** Day and time as the pages of the China edition show them. */
const timeZone = 'Asia/Shanghai';
export const dayText = (date: number) =>
  new Date(date).toLocaleDateString('zh-CN', { dateStyle: 'long', timeZone });
export const timeText = (date: number) =>
  new Date(date).toLocaleTimeString('zh-CN', { timeStyle: 'short', timeZone });

/** The local date as the phones write it. */
export function dateOf(day: Date): string {
  const two = (part: number) => String(part).padStart(2, '0');
  return `${day.getFullYear()}${two(day.getMonth() + 1)}${two(day.getDate())}`;
}
