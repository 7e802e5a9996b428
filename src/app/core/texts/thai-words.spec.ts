/*
 * Checks where `wholeWords` puts its unseen marks; `parts` shows them as | where a line may end
 * and + where it may not.
 */
import { wholeWords } from './thai-words';

describe('the words of Thai', () => {
  it('stay whole where a line ends, and may stand beside its end', () => {
    const parts = (text: string) => wholeWords(text).replaceAll('\u200b', ' | ').replaceAll('\u2060', '+');

    expect(parts('ของกิลด์นี้')).toBe('ของ | กิ+ลด์ | นี้');
    expect(parts('(บัตรกำนัล)')).toBe('(บัตร+กำนัล)');
  });
});
