/*
 * Pins the borders of both helpers: 5 of 1000 is half a percent and counts as 1, a total of 0
 * gives 0, and rank 101 has no medal.
 */
import { medalOf, returnWholePercent } from './year';

it.each([
  [5, 1000, 1],
  [250, 1000, 25],
  [7, 100, 7],
  [0, 100, 0],
  [3, 0, 0],
  [undefined, 100, 0],
])('counts rank %s of %s to the first %s percent', (rank, total, percent) => {
  expect(returnWholePercent(rank, total)).toBe(percent);
});

it.each([
  [3, 'third'],
  [4, 'plain'],
  [100, 'plain'],
  [101, 'none'],
  [0, 'none'],
  [undefined, 'none'],
])('gives rank %s the medal "%s"', (ranking, medal) => {
  expect(medalOf(ranking)).toBe(medal);
});
