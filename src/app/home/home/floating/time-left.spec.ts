/*
 * Checks timeLeft at the edges of its units: just under a day, the singular forms, and just under
 * a minute.
 */
import { timeLeft } from './time-left';

const minutes = (count: number) => count * 60_000;

const cases: [left: number | undefined, text?: string, count?: number][] = [
  [minutes(24 * 60) - 1, 'home2.hours left', 23],
  [minutes(90), 'home2.hour left', 1],
  [minutes(59), 'home2.mins left', 59],
  [minutes(1), 'home2.min left', 1],
  [minutes(1) - 1],
  [undefined],
];
for (const [left, text, count] of cases) {
  it(`${left} ms are ${count ?? 'nothing'}`, () => {
    const now = 1_800_000_000_000;
    // The && passes undefined through, where adding it to now would give NaN.
    expect(timeLeft(left && now + left, now)).toEqual(text && { text, count });
  });
}
