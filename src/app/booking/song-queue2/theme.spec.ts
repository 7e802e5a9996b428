/*
 * Checks which theme a guest begins with and which one the random choice ends up as, using fixed
 * chances in place of real ones.
 */
import { Theme, randomTheme, startingTheme, themeToPlay } from './theme';

const theme = (no: number, owned: number) => ({ no, owned, name: `Theme ${no}` }) as Theme;
/**
 * Two of three are owned, so a chance of 0.49 gives index 0, theme 2, and 0.5 gives index 1, theme
 * 3. The unowned first one shows that startingTheme may fall back to it.
 */
const themes = [theme(1, 0), theme(2, 1), theme(3, 1)];

describe('the stage background', () => {
  it.each([
    ['the last choice', themes, '3', 3],
    ['the first, when the last choice is gone', themes, '7', 1],
    ['the first, when the last choice was "Random"', themes, String(randomTheme.no), 1],
    ['none, for a guest who owns none', [theme(1, 0)], '1', undefined],
  ])('starts with %s', (_, list, last, no) => {
    expect(startingTheme(list, last)?.no).toBe(no);
  });

  it('"Random" is one of the guest’s own, each as likely, and nothing without any', () => {
    const drawn = [0, 0.49, 0.5, 0.99].map((chance) => themeToPlay(randomTheme, themes, chance)?.no);
    expect(drawn).toEqual([2, 2, 3, 3]);
    expect(themeToPlay(randomTheme, [theme(1, 0)], 0)).toBeUndefined();
    expect(themeToPlay(themes[1], themes, 0.99)).toBe(themes[1]);
  });
});
