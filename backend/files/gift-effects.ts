/*
 * Builds an SVGA animation from a gift's name. The sum of its letter codes selects the outline and
 * the main colour, then one large shape and 22 small ones become sprites, each with a function
 * that gives its state at a moment.
 */
import { sprite, svgaFile } from './svga.ts';

const film = { width: 390, height: 700, fps: 20, frames: 50 };

const heart =
  'M 0 34 C -46 6 -46 -32 -22 -34 C -10 -35 -3 -27 0 -19 C 3 -27 10 -35 22 -34 C 46 -32 46 6 0 34 Z';
const star = 'M 0 -40 L 12 -14 L 40 -11 L 19 8 L 25 36 L 0 22 L -25 36 L -19 8 L -40 -11 L -12 -14 Z';
const colours = [
  [1, 0.48, 0.61],
  [1, 0.79, 0.3],
  [0.3, 0.89, 0.82],
  [0.71, 0.55, 1],
];

/** The animation of a gift that somebody gets: it springs up in a shower of hearts or stars. */
export function giftEffect(name: string): Buffer {
  const seed = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const outline = seed % 2 ? heart : star;
  // Starts at 1 - 1 = 0, overshoots 1 and settles there as the exponential dies away.
  const spring = (at: number) => 1 + Math.exp(-7 * at) * Math.cos(16 * at) * -1;
  const main = sprite(film, outline, colours[seed % colours.length], (at) => ({
    x: film.width / 2,
    y: film.height * 0.5,
    size: 2.3 * spring(at) + 0.1 * Math.sin(at * 14),
    alpha: Math.min(1, at * 8),
  }));
  const shower = Array.from({ length: 22 }, (_, index) => {
    const angle = (index / 22) * 2 * Math.PI;
    const reach = 130 + ((index * 67) % 120);
    return sprite(film, outline, colours[index % colours.length], (at) => {
      // Stays 0 until 0.12, which keeps the shower hidden while the main shape springs up.
      const way = Math.max(0, at - 0.12);
      const out = 1 - Math.exp(-5 * way);
      return {
        x: film.width / 2 + Math.cos(angle) * reach * out,
        y: film.height * 0.5 + Math.sin(angle) * reach * out + 260 * way * way,
        size: 0.3 + (index % 3) * 0.12,
        turn: way * (index % 2 ? 5 : -5),
        alpha: way ? Math.max(0, 1 - way * 1.15) : 0,
      };
    });
  });
  return svgaFile(film, [...shower, main]);
}
