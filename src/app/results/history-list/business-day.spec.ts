/*
 * Pins the change of day at noon: twelve sharp still counts to the day before, one millisecond
 * later to the new day.
 */
import { businessDay } from './business-day';

// Months count from 0 here, so 2 is March, and 2024 has a 29 February.
it.each([
  [new Date(2024, 2, 1, 0, 30), '20240229'],
  [new Date(2024, 2, 1, 12), '20240229'],
  [new Date(2024, 2, 1, 12, 0, 0, 1), '20240301'],
  [new Date(2024, 2, 1, 23, 59), '20240301'],
])('counts %s to %s', (now, day) => {
  expect(businessDay(now)).toBe(day);
});
