const locales: Record<string, string> = {
  English: 'en-GB',
  Chinese: 'zh-Hans',
  Traditional: 'zh-Hant',
  Cantonese: 'zh-HK',
  Japanese: 'ja',
  Thailand: 'th',
  Vietnamese: 'vi',
};

/** A language by the app's name for it; one that the app does not speak counts as English. */
export function spoken(language: string): string {
  return Object.hasOwn(locales, language) ? language : 'English';
}

/** A language of the app as browsers name it. */
export function localeOf(language: string): string {
  return locales[spoken(language)];
}
