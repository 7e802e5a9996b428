import { TextByLanguage } from '../../core/records/settings';
import table from './hobbies.json';

/** What somebody likes: a text in the international edition, one for each language in China. */
export type Hobby = string | TextByLanguage;

type Row = (typeof table)[number];

const tagOf = ({ emoji, English }: Row) => `${emoji} ${English}`;
/** The languages that have no text of their own read another's. */
const readAs: Record<string, string> = { Cantonese: 'Traditional' };
/** What China's records call the languages. */
const inChina: Record<string, string> = { Traditional: 'Cantonese', Thailand: 'Thai' };

/** All there are to choose from, as the edition keeps them. */
export function hobbies(isChina: boolean): Hobby[] {
  return table.map((row) => (isChina ? chinaRecord(row) : tagOf(row)));
}

/** In the guest's language; English stands in. A text that is none of ours stays as it is. */
export function hobbyText(hobby: Hobby, language: string): string {
  if (typeof hobby === 'object') {
    return (hobby[language] ?? hobby[inChina[language]] ?? hobby['English'] ?? '').trim();
  }
  const row = table.find((one) => tagOf(one) === hobby) as (Row & TextByLanguage) | undefined;
  return row ? `${row.emoji} ${row[language] ?? row[readAs[language]] ?? row.English}`.trim() : hobby;
}

/** Texts and records never match: an old text in China is kept, and shown nowhere. */
export function isSameHobby(a: Hobby, b: Hobby): boolean {
  if (typeof a === 'string' || typeof b === 'string') return a === b;
  return hobbyText(a, 'English') === hobbyText(b, 'English');
}

function chinaRecord(row: Row): TextByLanguage {
  const { emoji, English, Chinese, Traditional: Cantonese, Thailand: Thai, Vietnamese } = row;
  // Other phones compare the texts letter by letter, and this one has always had a blank behind it.
  const texts = { Chinese, Cantonese, English: English === 'Gin' ? 'Gin ' : English, Thai, Vietnamese };
  return Object.fromEntries(Object.entries(texts).map(([language, text]) => [language, `${emoji} ${text}`]));
}
