/**
 * Common pieces for pictures made as SVG text: the outer element, a diagonal two-colour ground,
 * and helpers that choose by a name and fit it into the picture.
 */
export const grounds = [
  ['#FF6A8E', '#7B3FF2'],
  ['#45C7E8', '#2E62F5'],
  ['#FFB648', '#F4555D'],
  ['#2FC79C', '#2B6FF0'],
  ['#B996FF', '#6A43F0'],
  ['#F2628B', '#F08A3C'],
];

export function svg(width: number, height: number, content: string): string {
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} font-family="Sora, Figtree, system-ui, sans-serif" font-weight="700">${content}</svg>`;
}

export function gradient([from, to]: string[]): string {
  return `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
}

export function fill(ground: string[]): string {
  return `${gradient(ground)}<rect width="100%" height="100%" fill="url(#g)"/>`;
}

/** One of each list, chosen by the name. */
export function traits<Lists extends unknown[][]>(
  name: string,
  ...lists: Lists
): { [I in keyof Lists]: Lists[I][number] } {
  let seed = 17;
  // The name a gives 17 * 33 + 97 = 658, and 658 % 6 picks entry 4 from a list of six.
  for (const letter of name) seed = (seed * 33 + letter.codePointAt(0)!) % 1_000_003;
  // Each further list divides the seed by 7 once more, so lists of equal length can get different
  // entries.
  return lists.map((list, index) => list[Math.floor(seed / 7 ** index) % list.length]) as never;
}

/** Long names are set smaller. */
export function sized(name: string, size: number): number {
  // At size 34, 13 letters still get the full size and 26 get 17.
  return Math.min(size, Math.round((size * 13) / name.length));
}

export function escaped(name: string): string {
  return name.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
