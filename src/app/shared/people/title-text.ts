import { TextByLanguage } from '../../core/records/settings';

/**
 * The name or the meaning of a title as the guest reads it. Languages that write Traditional characters take the
 * Chinese text, `inScript`, before the English one.
 */
export function titleText(
  text: string | TextByLanguage | undefined,
  language: string,
  inScript: (text: string) => string,
): string {
  if (typeof text === 'string') return text;
  const chinese = ['Cantonese', 'Traditional'].includes(language) ? text?.['Chinese'] : undefined;
  return text?.[language] || (chinese && inScript(chinese)) || text?.['English'] || '';
}
