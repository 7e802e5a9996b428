/*
 * Checks that grouped sorts notices from newest to oldest and puts them under the right labels in
 * that order.
 */
import { grouped } from './notice';

/**
 * Counts days from 1 and works in local time, as the month 0 is January.
 */
const at = (day: number, hour: number) => new Date(2027, 0, day, hour).getTime();

it('the newest notice leads, with its group', () => {
  // Each number is the position in the list: 0 is 1 January, 1 is 10 January and 2 is 2 January.
  // Seen from noon on the 10th, notice 1 is of today, and the others lie eight and nine days back.
  const notices = [at(1, 1), at(10, 1), at(2, 1)].map((date, no) => ({ no, type: 'news', date }));
  const groups = grouped(notices, at(10, 12)).map(({ label, records }) => [
    label,
    records.map(({ no }) => no),
  ]);
  expect(groups).toEqual([
    ['Today', [1]],
    ['Earlier', [2, 0]],
  ]);
});
