const locales: Record<string, string> = {
  English: 'en-GB',
  Chinese: 'zh-Hans',
  Traditional: 'zh-Hant',
  Cantonese: 'zh-HK',
  Japanese: 'ja',
  Thailand: 'th',
  Vietnamese: 'vi',
};

/** A language of the app as browsers name it. */
export function localeOf(language: string): string {
  return locales[language] ?? locales['English'];
}
