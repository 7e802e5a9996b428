import { localeOf } from './locale';

/** The name of a country by its two-letter code; empty where the language has none. */
export function countryName(code: string, language: string): string {
  const names = new Intl.DisplayNames(localeOf(language), {
    type: 'region',
    style: 'short',
    fallback: 'none',
  });
  return names.of(code) ?? '';
}
