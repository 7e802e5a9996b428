import { formatDate } from '@angular/common';
import { DayAge, dayAge } from '../../core/days';
import { dayText } from '../../core/texts/day';
import { localeOf } from '../../core/texts/locale';

/** How English says it. */
const forms = {
  /** Above the messages of a conversation. */
  room: {
    today: "'Today, 'h:mm a",
    yesterday: "'Yesterday, 'h:mm a",
    week: 'EEE, h:mm a',
    older: 'M/d/y, h:mm a',
  },
  /** In a list of conversations. */
  row: { today: 'h:mm a', yesterday: "'Yesterday'", week: 'EEE', older: 'M/d/y' },
  /** Above the messages of a country or a guild. */
  global: {
    today: "'Today, 'h:mm a",
    yesterday: "'Yesterday, 'h:mm a",
    week: 'EEE, dd MMM',
    older: 'M/d/y, h:mm a',
  },
  /** In the older chat of a country. */
  older: {
    today: 'h:mm a',
    yesterday: "'Yesterday, 'h:mm a",
    week: 'EEE, h:mm a',
    older: 'M/d/y, h:mm a',
  },
} satisfies Record<string, Record<DayAge, string>>;

export type DateStyle = keyof typeof forms;

/** When a message was written. */
export function dateLabel(
  date: number | undefined,
  style: DateStyle,
  language: string,
  now = Date.now(),
): string {
  if (!date) return '';
  const age = dayAge(date, now);
  if (language === 'English') return formatDate(date, forms[style][age], 'en-US');
  const clock = dayText(date, 'clock', language);
  if (age === 'today' && (style === 'row' || style === 'older')) return clock;
  const day = dayName(date, age, language);
  return style === 'row' ? day : `${day} ${clock}`;
}

function dayName(date: number, age: DayAge, language: string): string {
  const locale = localeOf(language);
  if (age === 'older') return dayText(date, 'figures', language);
  if (age === 'week') return new Intl.DateTimeFormat(locale, { weekday: 'short' }).format(date);
  const name = new Intl.RelativeTimeFormat(locale, { numeric: 'auto' });
  return name.format(age === 'today' ? 0 : -1, 'day').replace(/^./, (letter) => letter.toUpperCase());
}
