import { localeOf } from './locale';

/** The name of a country by its two-letter code; empty for any other code, and where the language has none. */
export function countryName(code: string | undefined, language: string): string {
  if (!code || !/^[a-z]{2}$/i.test(code)) return '';
  // In full they would be called special administrative regions.
  const style = ['HK', 'MO'].includes(code) ? 'short' : 'long';
  const names = new Intl.DisplayNames(localeOf(language), { type: 'region', fallback: 'none', style });
  return names.of(code) ?? '';
}
