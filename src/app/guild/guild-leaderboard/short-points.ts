const units = ['', 'K', 'M', 'B', 'T'];

/** Points in the largest unit that they fill: 1.234K. */
export function shortPoints(points: number | undefined): string {
  if (!points) return '0';
  const power = Math.min(Math.max(Math.floor(Math.log10(points) / 3), 0), units.length - 1);
  return `${points / 1000 ** power}${units[power]}`;
}
