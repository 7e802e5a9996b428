import { TextByLanguage } from '../records/settings';

/** A text or picture that the backend gives once for all languages, or for each. English stands in. */
export function inLanguage(value: string | TextByLanguage | undefined, language: string): string {
  if (typeof value === 'string') return value;
  return value?.[language] ?? value?.['English'] ?? '';
}
