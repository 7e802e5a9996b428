/*
 * Holds `dateLabel` to its wording at the borders between today, yesterday, the past week and
 * older, for each style in English and for some styles in three other languages. The current time
 * is passed in, so the results don't hang on the day of the run.
 */
import { DateStyle, dateLabel } from './date-label';

/**
 * A Wednesday at 11 PM: 22.5 hours earlier is still today at 12:30 AM, while 23.5 hours earlier is
 * already yesterday at 11:30 PM.
 */
const now = new Date(2025, 2, 12, 23, 0).getTime();
const hour = 3_600_000;

it.each<[ago: string, hours: number, Record<DateStyle, string>]>([
  ['today', 22.5, { room: 'Today, 12:30 AM', row: '12:30 AM', global: 'Today, 12:30 AM', older: '12:30 AM' }],
  [
    'less than a day',
    23.5,
    {
      room: 'Yesterday, 11:30 PM',
      row: 'Yesterday',
      global: 'Yesterday, 11:30 PM',
      older: 'Yesterday, 11:30 PM',
    },
  ],
  [
    'yesterday, but more than a day',
    30,
    { room: 'Tue, 5:00 PM', row: 'Tue', global: 'Tue, 11 Mar', older: 'Tue, 5:00 PM' },
  ],
  ['six days', 144, { room: 'Thu, 11:00 PM', row: 'Thu', global: 'Thu, 06 Mar', older: 'Thu, 11:00 PM' }],
  [
    'more than six days',
    145,
    {
      room: '3/6/2025, 10:00 PM',
      row: '3/6/2025',
      global: '3/6/2025, 10:00 PM',
      older: '3/6/2025, 10:00 PM',
    },
  ],
  [
    'a day to come, on a clock that is ahead',
    -24,
    {
      room: '3/13/2025, 11:00 PM',
      row: '3/13/2025',
      global: '3/13/2025, 11:00 PM',
      older: '3/13/2025, 11:00 PM',
    },
  ],
])('reads a moment of %s', (_, hours, labels) => {
  // The style goes along as the message, so that a failure tells which of the four was wrong.
  for (const [style, label] of Object.entries(labels))
    expect(dateLabel(now - hours * hour, style as DateStyle, 'English', now), style).toBe(label);
});

it.each([
  ['Chinese', '今天 22:30', '昨天'],
  ['Thailand', 'วันนี้ 22:30', 'เมื่อวาน'],
  ['Vietnamese', 'Hôm nay 22:30', 'Hôm qua'],
])('speaks %s', (language, today, yesterday) => {
  expect(dateLabel(now - hour / 2, 'room', language, now)).toBe(today);
  // A row names yesterday without the clock, whereas the room above puts 22:30 after the day.
  expect(dateLabel(now - 23.5 * hour, 'row', language, now)).toBe(yesterday);
});

it('has nothing to say of a message that there is not', () => {
  expect(dateLabel(undefined, 'row', 'English', now)).toBe('');
});
