/*
 * Checks length, peak, end and bounce of a count.
 */
import { countUp } from './count-up';

it('counts up to the sum, bounces, and ends on it', () => {
  const counts = countUp(500, 1);
  expect(counts).toHaveLength(24);
  // The time is capped: (2000 - 200) / 33.3 gives 54 frames, not 84.
  expect(countUp(500, 3)).toHaveLength(54);
  expect(counts.at(-1)).toBe(500);
  expect(Math.max(...counts)).toBe(500);
  const fallsBack = counts.some((count, index) => index > 0 && count < counts[index - 1]);
  expect(fallsBack).toBe(true);
});
