/*
 * Checks the size calculations for pictures with plain numbers; nothing is drawn.
 */
import { bounded, fitted, sizeOf } from './pictures';

it('bounds a wide picture by its width, any other by its height, and enlarges none', () => {
  // A square counts as not wide, so 800 by 800 is scaled by its height, 500 / 800.
  const sizes = [
    { from: [1000, 400], to: [500, 200] },
    { from: [400, 1000], to: [200, 500] },
    { from: [800, 800], to: [500, 500] },
    { from: [300, 200], to: [300, 200] },
  ];
  for (const { from, to } of sizes) {
    const { width, height } = bounded({ width: from[0], height: from[1] }, 500, 500);
    expect([width, height]).toEqual(to);
  }
});

it('fits a picked picture into its square, a smaller one too', () => {
  // The smaller scale wins: 400 / 1600 gives a quarter, so the height becomes 100.
  expect(fitted({ width: 1600, height: 400 }, 400)).toEqual({ width: 400, height: 100 });
  expect(fitted({ width: 100, height: 200 }, 400)).toEqual({ width: 200, height: 400 });
});

it('knows the size of the picture in a data URL', () => {
  // Counts the 4 decoded bytes, not the 8 characters of base64.
  expect(sizeOf(`data:image/png;base64,${btoa('four')}`)).toBe(4);
});
