/*
 * Checks the change of day at 06:00, across month and year ends.
 */
import { businessDate } from './business-date';

it.each([
  [new Date(2027, 2, 1, 5, 59), '20270228'],
  [new Date(2027, 2, 1, 6, 0), '20270301'],
  [new Date(2027, 0, 1, 0, 0), '20261231'],
])('at %s the house counts %s', (now, date) => expect(businessDate(now)).toBe(date));
