/**
 * A list that is open while people come and go: whoever was there keeps their place, also when they have gone, and
 * whoever comes later stands at the end. What is under a thumb never moves.
 */
export function settled<T>(before: readonly T[], now: readonly T[], idOf: (one: T) => string): T[] {
  const late = new Map(now.map((one) => [idOf(one), one]));
  const stay = before.map((one) => late.get(idOf(one)) ?? one);
  for (const one of before) late.delete(idOf(one));
  return [...stay, ...late.values()];
}
