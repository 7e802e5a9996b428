export interface Milestones {
  /** Marks of the whole stage, ascending. */
  scores: number[];
  /** How they go on after the last. */
  frequency?: number;
}

/**
 * The marks that make the outlet's screen burst into a bigger show, as far as a gift can reach them; below the first
 * milestone that is the second. `reached` lets a milestone count that the stage stands on.
 */
export function nextBurst(
  { scores, frequency = 0 }: Milestones,
  total: number,
  reached: boolean,
): number | undefined {
  const last = scores.at(-1);
  if (last === undefined) return undefined;
  const further = frequency > 0 ? Math.max(0, Math.ceil((total - last) / frequency)) : 0;
  const all = further ? [...scores, last + (further - 1) * frequency, last + further * frequency] : scores;
  const ahead = all.findIndex((score) => score > total || (reached && score === total));
  return ahead < 0 ? undefined : all[Math.max(ahead, 1)];
}
