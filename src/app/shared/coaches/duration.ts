import { Pipe, PipeTransform, inject } from '@angular/core';
import { Languages } from '../../core/texts/languages';
import { localeOf } from '../../core/texts/locale';

/** "1h 30m"; nothing for no time at all. */
export function duration(minutes = 0, language = 'English'): string {
  if (minutes < 0) return '';
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  // Japanese would shorten to English letters, and Thai leave out the spaces.
  const unitDisplay = ['Japanese', 'Thailand'].includes(language) ? 'short' : 'narrow';
  const write = (count: number, unit: string) =>
    new Intl.NumberFormat(localeOf(language), { style: 'unit', unit, unitDisplay }).format(count);
  return [hours && write(hours, 'hour'), rest && write(rest, 'minute')].filter(Boolean).join(' ');
}

/** `{{ minutes | duration }}` */
@Pipe({ name: 'duration', pure: false })
export class DurationPipe implements PipeTransform {
  private readonly languages = inject(Languages);

  transform(minutes: number | undefined): string {
    return duration(minutes, this.languages.current());
  }
}
