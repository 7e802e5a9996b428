import { Pipe, PipeTransform, inject } from '@angular/core';
import { Languages } from './languages';
import { localeOf } from './locale';

const forms = {
  /** 05/01/2027 */
  figures: { month: '2-digit', year: 'numeric' },
  /** 05 Jan 27 */
  short: { month: 'short', year: '2-digit' },
  /** 05 Jan 2027 */
  day: { month: 'short', year: 'numeric' },
  /** 05 Jan 2027, 08:30 PM */
  time: { month: 'short', year: 'numeric', hour: '2-digit', minute: '2-digit' },
  /** 08:30 PM */
  clock: { hour: '2-digit', minute: '2-digit' },
  /** 8:30 PM */
  hour: { hour: 'numeric', minute: '2-digit' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

type DayForm = keyof typeof forms;

/** Making one takes as long as writing two hundred days. */
const writers = new Map<string, Intl.DateTimeFormat>();

/** A day in the order and the words of a language, counted by the common calendar; nothing for what is no moment. */
export function dayText(moment: number | Date, form: DayForm, language: string): string {
  if (isNaN(new Date(moment).getTime())) return '';
  const name = `${language} ${form}`;
  const writer = writers.get(name) ?? writerOf(form, language);
  writers.set(name, writer);
  // Chinese writes 下午8:30, not 下午08:30, and no line ends inside 2027年1月5日.
  return writer
    .format(moment)
    .replace(/[ap]m$/, (half) => half.toUpperCase())
    .replace(/(上午|下午)0/, '$1')
    .replace(/\d(?=[年月日])|[年月](?=\d)/g, '$&\u2060');
}

function writerOf(form: DayForm, language: string): Intl.DateTimeFormat {
  const locale = localeOf(language);
  const inFigures = form === 'figures' || !/^(zh|ja)/.test(locale);
  const day = 'month' in forms[form] ? (inFigures ? '2-digit' : 'numeric') : undefined;
  const hour12 = language === 'English' || undefined;
  return new Intl.DateTimeFormat(`${locale}-u-ca-gregory`, { ...forms[form], day, hour12 });
}

/**
 * `{{ expiry | day }}`, or `{{ expiry | day: 'short' }}`. Nothing for a moment that is not known; what a backend has
 * written as a date itself stays as it is.
 */
@Pipe({ name: 'day', pure: false })
export class DayPipe implements PipeTransform {
  private readonly languages = inject(Languages);

  transform(moment: number | string | Date | null | undefined, form: DayForm = 'day'): string {
    if (!moment) return '';
    return Number.isNaN(Number(moment))
      ? String(moment)
      : dayText(Number(moment), form, this.languages.current());
  }
}
