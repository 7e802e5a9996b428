// Draws the films of the promo gift anew: `node tools/promo-gift.ts`.
import { writeFileSync } from 'node:fs';
import { type Pose, sprite, svgaFile } from '../backend/files/svga.ts';

const film = { width: 300, height: 300, fps: 24, frames: 48 };
const folder = new URL('../src/assets/svga/', import.meta.url);

type Colour = [red: number, green: number, blue: number];
const pink: Colour = [0.91, 0.17, 0.39];
const dark: Colour = [0.69, 0.13, 0.36];
const gold: Colour = [1, 0.79, 0.3];
const shine: Colour = [1, 0.87, 0.58];

/**
 * The outlines share one origin: y 0 is the seam between box and lid, and the bow begins at -32,
 * the lid's upper edge. Parts that get the same pose therefore stay together.
 */
const box = 'M -62 0 L 62 0 L 62 72 L 54 82 L -54 82 L -62 72 Z';
const band = 'M -12 0 L 12 0 L 12 82 L -12 82 Z';
const lid = 'M -72 -32 L 72 -32 L 72 0 L -72 0 Z';
const knot = 'M -12 -32 L 12 -32 L 12 0 L -12 0 Z';
const bow =
  'M 0 -32 C -14 -70 -64 -66 -54 -44 C -46 -28 -18 -30 0 -32 C 14 -70 64 -66 54 -44 C 46 -28 18 -30 0 -32 Z';
const star = 'M 0 -20 L 6 -7 L 20 -5 L 10 4 L 12 18 L 0 11 L -12 18 L -10 4 L -20 -5 L -6 -7 Z';

const draw = (outline: string, colour: Colour, pose: (at: number) => Pose) =>
  sprite(film, outline, colour, pose);
const bottom = { x: 150, y: 160, size: 1, alpha: 1 };

/** It sways as if something inside wanted out; the last frame is as the first. */
const sway = (at: number): Pose => ({
  ...bottom,
  y: 160 - 8 * Math.abs(Math.sin(2 * Math.PI * at)),
  turn: 0.06 * Math.sin(4 * Math.PI * at),
});
const swaying = [
  draw(box, dark, sway),
  draw(band, gold, sway),
  draw(lid, pink, sway),
  draw(knot, gold, sway),
  draw(bow, shine, sway),
];
writeFileSync(new URL('promo_gift_loop.svga', folder), svgaFile(film, swaying));

/** The lid flies off, and stars come out. */
const stay = (at: number): Pose => ({ ...bottom, size: 1 + 0.08 * Math.sin(Math.PI * Math.min(1, at * 4)) });
/**
 * Lid, knot and bow share this path, so they fly as one. At 0.5 they are at x 180, y 60, and from
 * about 0.77 on they are invisible.
 */
const fly = (at: number): Pose => ({
  ...bottom,
  x: 150 + 60 * at,
  y: 160 - 260 * at + 120 * at ** 2,
  turn: 1.4 * at,
  alpha: Math.max(0, 1 - at * 1.3),
});
const stars = Array.from({ length: 18 }, (_, index) => {
  // The angles run from 1.1π to 1.9π, where the sine is negative, so the stars fan out upwards. 17
  // is the last index and has to follow the length.
  const angle = Math.PI * (1.1 + (0.8 * index) / 17);
  // Scattered, yet the same on each run: 90, 127, 94 and so on, below 160.
  const reach = 90 + ((index * 37) % 70);
  return draw(star, [gold, shine, pink][index % 3], (at) => {
    // Stays 0 until 0.08, and alpha with it, so the stars appear only once the lid is moving.
    const way = Math.max(0, at - 0.08);
    // Fast at first, then slowing: 0.63 of the reach when way is 0.2, 0.99 at the end.
    const out = 1 - Math.exp(-5 * way);
    return {
      x: 150 + Math.cos(angle) * reach * out,
      y: 160 + Math.sin(angle) * reach * out + 90 * way ** 2,
      size: 0.5 + (index % 3) * 0.3,
      turn: way * 4,
      alpha: way ? Math.max(0, 1 - way * 1.1) : 0,
    };
  });
});
const opening = [
  ...stars,
  draw(box, dark, stay),
  draw(band, gold, stay),
  draw(lid, pink, fly),
  draw(knot, gold, fly),
  draw(bow, shine, fly),
];
writeFileSync(new URL('promo_gift_open.svga', folder), svgaFile(film, opening));
