import { formatDate } from '@angular/common';
import { dayMs } from '../../core/days';

/** How a moment of today, of the last 24 hours, of the last six days and any other reads. */
type Forms = [today: string, yesterday: string, week: string, other: string];

const forms = {
  /** Above the messages of a conversation. */
  room: ["'Today, 'h:mm a", "'Yesterday, 'h:mm a", 'EEE, h:mm a', 'M/d/y, h:mm a'],
  /** In a list of conversations. */
  row: ['h:mm a', "'Yesterday'", 'EEE', 'M/d/y'],
  /** Above the messages of a country or a guild. */
  global: ["'Today, 'h:mm a", "'Yesterday, 'h:mm a", 'EEE, dd MMM', 'M/d/y, h:mm a'],
  /** In the older chat of a country. */
  older: ['h:mm a', "'Yesterday, 'h:mm a", 'EEE, h:mm a', 'M/d/y, h:mm a'],
} satisfies Record<string, Forms>;

export type DateStyle = keyof typeof forms;

/** When a message was written, in English everywhere. */
export function dateLabel(date: number | undefined, style: DateStyle, now = Date.now()): string {
  if (!date) return '';
  const [today, yesterday, week, other] = forms[style];
  const days = Math.ceil((now - date) / dayMs);
  const isToday = new Date(date).toDateString() === new Date(now).toDateString();
  const form = isToday ? today : days === 1 ? yesterday : days > 1 && days < 7 ? week : other;
  return formatDate(date, form, 'en-US');
}
