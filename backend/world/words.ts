import type { Edition } from './house/countries.ts';

/** Picks the words that the guests of an edition read. */
export type Words = (english: string, chinese: string) => string;

export function wordsOf(edition: Edition): Words {
  return (english, chinese) => (edition === 'china' ? chinese : english);
}
