import { TextByLanguage } from '../core/records/settings';

/**
 * A package's text in the guest's language. Nobody writes them in Japanese, so English stands in there; what is
 * missing in another language was left out.
 */
export function packageText(text: TextByLanguage | undefined, language: string): string {
  return text?.[language === 'Japanese' ? 'English' : language] ?? '';
}
