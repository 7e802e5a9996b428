import { ageGroup, grouped } from './notice';

const at = (day: number, hour: number, minute = 0) => new Date(2027, 0, day, hour, minute).getTime();

it.each([
  [at(10, 0, 5), at(10, 23), 'Today'],
  [at(9, 23, 30), at(10, 8), 'Yesterday'],
  [at(9, 9), at(10, 10), 'This Week'],
  [at(4, 10), at(10, 10), 'This Week'],
  [at(4, 10) - 1, at(10, 10), 'Earlier'],
  [at(11, 10), at(10, 10), 'Earlier'],
])('a notice of %i stands at %i under "%s"', (date, now, label) => {
  expect(ageGroup(date, now)).toBe(label);
});

it('the newest notice leads, with its group', () => {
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
