import { Pipe, PipeTransform, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Languages } from './languages';
import { localeOf } from './locale';

const minute = 60_000;
const hour = 3_600_000;
const day = 86_400_000;

/** In the largest unit that fits; none for less than a minute. Half an hour more counts as a whole one. */
export function ageOf(
  date: number,
  now: number,
): { count: number; unit: 'day' | 'hour' | 'minute' } | undefined {
  const age = Math.abs(now - date);
  if (age >= day) return { count: Math.floor(age / day), unit: 'day' };
  if (age >= hour) return { count: Math.round(Math.floor(age / minute) / 60), unit: 'hour' };
  return age >= minute ? { count: Math.floor(age / minute), unit: 'minute' } : undefined;
}

/** `{{ date | age: now }}`: "3 hours ago". */
@Pipe({ name: 'age', pure: false })
export class AgePipe implements PipeTransform {
  private readonly languages = inject(Languages);
  private readonly translate = inject(TranslateService);
  private readonly writer = computed(() => new Intl.RelativeTimeFormat(localeOf(this.languages.current())));

  transform(date: number, now: number): string {
    const age = ageOf(date, now);
    if (!age) return this.translate.instant('guild.Less than a minute ago');
    return this.writer().format(-age.count, age.unit);
  }
}
