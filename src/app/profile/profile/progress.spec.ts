/*
 * Runs both progress functions through worked cases, each row holding a title, a result and the
 * expected value.
 */
import { progress, progressWithin } from './progress';

/**
 * Level 1 is the highest here, so maintain becomes its goal: 1250 lies 250 above 1000, half of
 * 500, while 900 is clamped to 0.
 */
const table = [
  { level: 0, from: 0, maintain: 0 },
  { level: 1, from: 1000, maintain: 500 },
];

it.each([
  ['half way', progress(50, 100), { percent: 50, now: 50, goal: 100 }],
  ['beyond the next level', progress(150, 100), { percent: 100, now: 100, goal: 100 }],
  ['before anything is known', progress(), { percent: 0, now: 0, goal: 0 }],
  ['within a level', progressWithin(250, 0, table), { percent: 25, now: 250, goal: 1000 }],
  ['below its own threshold', progressWithin(900, 1, table), { percent: 0, now: 0, goal: 500 }],
  [
    'at the top, where the level is kept',
    progressWithin(1250, 1, table),
    { percent: 50, now: 250, goal: 500 },
  ],
  ['of an unknown level', progressWithin(10, 7, table), { percent: 100, now: 10, goal: 0 }],
])('the way to the next level, %s', (_, shown, expected) => expect(shown).toEqual(expected));
