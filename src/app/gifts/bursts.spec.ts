/*
 * Runs `nextBurst` over a table of stages, twice per row: `above` is expected when a milestone
 * must still lie ahead, `from` when one that the total stands on counts too.
 */
import { nextBurst } from './bursts';

/**
 * For 4200 marks the steps after 2000 number ceil(2200 / 1000) = 3, which adds 4000 and 5000 to
 * the list; 5000 is the first above.
 */
const cases: [
  scores: number[],
  frequency: number | undefined,
  total: number,
  above: unknown,
  from: unknown,
][] = [
  [[0, 1000, 2000], 0, 950, 1000, 1000],
  [[1000, 2000], 1000, 500, 2000, 2000],
  [[0, 1000], 500, 1000, undefined, 1000],
  [[1000, 2000], 1000, 2000, undefined, 2000],
  [[1000, 2000], 1000, 4200, 5000, 5000],
  [[1000, 2000], 1000, 4000, undefined, 4000],
  [[1000], 1000, 400, undefined, undefined],
  [[1000, 2000], undefined, 2500, undefined, undefined],
  [[], 1000, 10, undefined, undefined],
];

for (const [scores, frequency, total, above, from] of cases) {
  it(`finds the next burst for ${total} marks on the way to ${scores} and every ${frequency}`, () => {
    expect(nextBurst({ scores, frequency }, total, false)).toBe(above);
    expect(nextBurst({ scores, frequency }, total, true)).toBe(from);
  });
}
