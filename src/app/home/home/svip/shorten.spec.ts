/*
 * Checks unit limits and rounding; object keys are strings, hence the Number().
 */
import { shorten } from './shorten';

const cases = {
  0: '0',
  999: '999',
  1000: '1K',
  1234: '1.2K',
  1500: '1.5K',
  999_999: '1000.0K',
  2_500_000: '2.5M',
};
for (const [sum, text] of Object.entries(cases)) {
  it(`${sum} is ${text}`, () => expect(shorten(Number(sum))).toBe(text));
}
