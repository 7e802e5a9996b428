import { localeOf } from './locale';

/** The name of a country by its two-letter code; empty where the language has none. */
export function countryName(code: string, language: string): string {
  // In full they would be called special administrative regions.
  const style = ['HK', 'MO'].includes(code) ? 'short' : 'long';
  const names = new Intl.DisplayNames(localeOf(language), { type: 'region', fallback: 'none', style });
  return names.of(code) ?? '';
}
