/*
 * Checks three ways to write numbers: shortened with a unit letter, as an English rank, and in
 * words. The tables hold the edges where the form changes.
 */
import { ranking, shortNumber } from './figures';
import { numberInWords } from './number-words';

describe('a number in few signs', () => {
  // The forms differ in when they shorten: 999 stays whole as a sum but is 1k as a count, and a
  // balance stays in full up to 99,999.
  const shown = {
    balance: {
      0: '0',
      99_999: '99,999',
      100_000: '100K',
      123_456: '123.5K',
      999_999: '1,000K',
      1_500_000: '1.5M',
      2e9: '2B',
      5e15: '5,000T',
    },
    sum: {
      999: '999',
      1000: '1K',
      1040: '1.0K',
      1234: '1.2K',
      1450: '1.5K',
      999_999: '1000.0K',
      2_500_000: '2.5M',
    },
    count: { 45: '45', 123: '0.1k', 999: '1k', 1_234: '1.2k', 56_000: '56k', 1_500_000: '1.5m' },
    points: {
      120: '0.1K',
      150: '0.1K',
      999: '1K',
      1_250: '1.3K',
      123_456: '120K',
      950_000: '0.9M',
      2_500_000: '2.5M',
    },
  };
  for (const [form, numbers] of Object.entries(shown))
    it(`as a ${form}`, () => {
      // Object keys are text and must become numbers again; keys and values come in the same
      // order.
      const values = Object.keys(numbers).map(Number);
      expect(values.map((value) => shortNumber(value, form as keyof typeof shown))).toEqual(
        Object.values(numbers),
      );
    });
});

it('ranks as English counts', () => {
  // 11, 12 and 13 take th, also at the end of 112, while 21 and 123 follow their last digit.
  const places = [0, 1, 2, 3, 4, 11, 12, 13, 21, 112, 123];
  const shown = ['-', '1st', '2nd', '3rd', '4th', '11th', '12th', '13th', '21st', '112th', '123rd'];
  expect(places.map(ranking)).toEqual(shown);
});

it('says numbers in words', () => {
  // Words end with a space, zero gives none, and 16 digits are too many.
  const words: [number | string, string][] = [
    [0, ''],
    [1234.5, 'one thousand two hundred thirty four point five '],
    ['1,000,000', 'one million '],
    [100_010_012, 'one hundred million ten thousand twelve '],
    ['0.05', 'point zero five '],
    ['999999999999999', expect.stringMatching(/^nine hundred ninety nine trillion .* ninety nine $/)],
    ['1234567890123456', 'too big'],
    ['12 songs', 'not a number'],
    ['', 'not a number'],
  ];
  for (const [value, text] of words) expect(numberInWords(value)).toEqual(text);
});
