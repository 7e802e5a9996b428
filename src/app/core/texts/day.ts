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
  /** 05 Jan 2027, 08:30 pm */
  time: { month: 'short', year: 'numeric', hour: '2-digit', minute: '2-digit' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

type DayForm = keyof typeof forms;

/** A day in the order and the words of a language, counted by the common calendar. */
export function dayText(moment: number | Date, form: DayForm, language: string): string {
  const locale = localeOf(language);
  const day = form !== 'figures' && /^(zh|ja)/.test(locale) ? 'numeric' : '2-digit';
  const hour12 = language === 'English' || undefined;
  return new Intl.DateTimeFormat(`${locale}-u-ca-gregory`, { ...forms[form], day, hour12 }).format(moment);
}

/** `{{ expiry | day }}`, or `{{ expiry | day: 'short' }}`. Nothing for a moment that is not known. */
@Pipe({ name: 'day', pure: false })
export class DayPipe implements PipeTransform {
  private readonly languages = inject(Languages);

  transform(moment: number | Date | null | undefined, form: DayForm = 'day'): string {
    return moment ? dayText(moment, form, this.languages.current()) : '';
  }
}
