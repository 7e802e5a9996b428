/** How a language of the app writes the names of countries. */
const locales: Record<string, string> = {
  English: 'en',
  Chinese: 'zh-Hans',
  Traditional: 'zh-Hant',
  Cantonese: 'zh-Hant',
  Japanese: 'ja',
  Thailand: 'th',
  Vietnamese: 'vi',
};

/** The name of a country by its two-letter code; empty where the language has none. */
export function countryName(code: string, language: string): string {
  const names = new Intl.DisplayNames(locales[language] ?? 'en', {
    type: 'region',
    style: 'short',
    fallback: 'none',
  });
  return names.of(code) ?? '';
}
