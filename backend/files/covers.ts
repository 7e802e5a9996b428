/*
 * Turns a record's name into a square SVG cover. `traits` picks a ground, a motif and an ink from
 * the name, the motif is called with the ink, and its markup is laid over the ground.
 */
import { fill, grounds, svg, traits } from './svg.ts';

type Motif = (ink: string) => string;

/** What is on the cover of a record. */
const motifs: Motif[] = [
  (ink) => `<circle cx="100" cy="92" r="46" fill="${ink}"/>${waves(ink, 118)}`,
  (ink) => rings([72, 54, 36, 14], ink),
  (ink) =>
    `<path d="M128 52a52 52 0 1 0 22 76 44 44 0 0 1-22-76z" fill="${ink}"/><circle cx="150" cy="50" r="5" fill="${ink}"/>`,
  (ink) =>
    [34, 62, 90, 118, 146]
      .map(
        (x, index) =>
          `<rect x="${x}" y="${150 - bars[index]}" width="18" height="${bars[index]}" rx="9" fill="${ink}"/>`,
      )
      .join(''),
  (ink) =>
    `<path d="M0 200 70 74l46 82 30-48 54 92z" fill="${ink}"/><circle cx="148" cy="56" r="18" fill="${ink}"/>`,
  (ink) =>
    `<path d="M100 26v22M72 48h56l14 22v44l-14 22H72l-14-22V70zM100 136v34" fill="none" stroke="${ink}" stroke-width="9" stroke-linejoin="round"/><circle cx="100" cy="92" r="15" fill="${ink}"/>`,
  (ink) =>
    `<path d="M100 162C40 122 34 84 60 68c18-10 34 0 40 16 6-16 22-26 40-16 26 16 20 54-40 94z" fill="${ink}"/>`,
];
/**
 * Read only when the motif runs, so it may stand below the table. Each bar ends at y 150: a height
 * of 44 starts at 150 - 44 = 106.
 */
const bars = [44, 92, 64, 108, 56];

export function cover(name: string): string {
  const [ground, motif, ink] = traits(name, grounds, motifs, ['#fff', '#1F1930', '#FFE9B8']);
  return svg(200, 200, `${fill(ground)}<g opacity=".88">${motif(ink)}</g>`);
}

/**
 * Each `t` mirrors the curve before it, so crests and troughs alternate over 4 × 50 = 200 units,
 * the full width.
 */
function waves(ink: string, from: number): string {
  return [0, 22, 44]
    .map(
      (down) =>
        `<path d="M0 ${from + down}q25-18 50 0t50 0 50 0 50 0" fill="none" stroke="${ink}" stroke-width="7" opacity=".7"/>`,
    )
    .join('');
}

function rings(sizes: number[], ink: string): string {
  return sizes
    .map((r) => `<circle cx="100" cy="100" r="${r}" fill="none" stroke="${ink}" stroke-width="6"/>`)
    .join('');
}
