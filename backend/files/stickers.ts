/*
 * Builds a 200 by 200 SVG of a word on a star-shaped patch; the word itself picks the colours, so
 * the same word looks the same each time.
 */
import { escaped, fill, grounds, sized, svg, traits } from './svg.ts';

/** A shout for the outlet's chat: a burst of colour with a word on it. */
export function sticker(word: string): string {
  const [ground] = traits(word, grounds);
  const points = Array.from({ length: 24 }, (_, index) => {
    const angle = (index / 24) * 2 * Math.PI;
    // Odd points are pulled in to 82, which makes twelve spikes, the first pointing straight up at
    // 100, 2.
    const reach = index % 2 ? 82 : 98;
    return `${(100 + reach * Math.sin(angle)).toFixed(1)},${(100 - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return svg(
    200,
    200,
    `<clipPath id="burst"><polygon points="${points.join(' ')}"/></clipPath><g clip-path="url(#burst)">${fill(ground)}</g>
    <text x="100" y="112" text-anchor="middle" font-size="${sized(word, 34)}" fill="#fff" transform="rotate(-8 100 100)"
    style="paint-order:stroke" stroke="#0B0912" stroke-opacity=".4" stroke-width="6">${escaped(word)}</text>`,
  );
}
