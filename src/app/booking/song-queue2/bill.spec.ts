/*
 * Checks how song price, theme and sing pass add up to the total.
 */
import { billOf } from './bill';

const pricing = { higher: 150, lower: 100 };
const free = { higher: 0, lower: 0 };

describe('the bill', () => {
  // The columns are the items, then the expected song price, discount and total. A pass for the
  // song takes 100 off 130 and leaves the theme's 30.
  it.each([
    ['song and theme', { pricing, theme: 30 }, 100, undefined, 130],
    ['happy hour', { pricing, happyHour: true }, 150, undefined, 150],
    ['a sing pass pays for the song', { pricing, theme: 30, pass: 'song' }, 100, 100, 30],
    ['a sing pass pays for everything', { pricing, theme: 30, pass: 'all' }, 100, 100, 0],
    ['a free song takes no pass', { pricing: free, theme: 30, pass: 'song' }, 0, undefined, 30],
    ['no price yet', { theme: 30 }, undefined, undefined, 30],
  ] as const)('%s', (_, items, song, discount, total) => {
    expect(billOf(items)).toMatchObject({ song, discount, total });
  });
});
