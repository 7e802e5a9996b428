/*
 * Checks how dayText writes one evening in several languages and forms, and what DayPipe accepts.
 */
import { TestBed } from '@angular/core/testing';
import { DayPipe, dayText } from './day';

describe('days', () => {
  // Months count from 0, so this is 5 January, in local time.
  const evening = new Date(2027, 0, 5, 20, 30);
  const cases = [
    ['English', 'figures', '05/01/2027'],
    ['English', 'short', '05 Jan 27'],
    ['English', 'time', '05 Jan 2027, 08:30 PM'],
    ['English', 'clock', '08:30 PM'],
    ['English', 'hour', '8:30 PM'],
    ['Vietnamese', 'clock', '20:30'],
    ['Chinese', 'figures', '2027/01/05'],
    ['Chinese', 'day', '2027年1月5日'],
    ['Cantonese', 'figures', '05/01/2027'],
    ['Cantonese', 'clock', '下午8:30'],
    ['Japanese', 'day', '2027年1月5日'],
    ['Thailand', 'day', '05 ม.ค. 2027'],
  ] as const;

  for (const [language, form, text] of cases) {
    // The invisible word joiners that keep a Chinese or Japanese date on one line are removed
    // before comparing.
    it(`${language}: ${text}`, () =>
      expect(dayText(evening, form, language).replaceAll('\u2060', '')).toBe(text));
  }

  it('are taken from a backend as a moment or as a text', () => {
    const pipe = TestBed.runInInjectionContext(() => new DayPipe());
    // Digits in text count as a moment; '2027-01-05' is no number and passes unchanged.
    expect(
      [evening.getTime(), String(evening.getTime()), '2027-01-05', undefined].map((day) =>
        pipe.transform(day),
      ),
    ).toEqual(['05 Jan 2027', '05 Jan 2027', '2027-01-05', '']);
  });
});
