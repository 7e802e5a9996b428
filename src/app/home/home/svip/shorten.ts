const units: [size: number, sign: string][] = [
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
];

/** A sum in few signs: 999, 1.2K, 12K. The unit is chosen before rounding, so 999,999 is 1000.0K. */
export function shorten(sum: number): string {
  const [size, sign] = units.find(([from]) => sum >= from) ?? [1, ''];
  const quotient = sum / size;
  return (Number.isInteger(quotient * 10) ? String(quotient) : quotient.toFixed(1)) + sign;
}
