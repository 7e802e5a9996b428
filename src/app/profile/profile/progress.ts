/** How far somebody is on the way to the next level. */
export interface Progress {
  percent: number;
  now: number;
  goal: number;
}

/** `gap` is what lies between the level and the next one. */
export function progress(total = 0, gap = 0): Progress {
  return { percent: percentOf(total, gap), now: Math.min(total, gap), goal: gap };
}

export interface Threshold {
  level: number;
  from: number;
  /** What keeps the highest level. */
  maintain: number;
}

/** Counts from the level's own threshold. */
export function progressWithin(total: number | undefined, level: number, table: Threshold[]): Progress {
  const current = table.find((entry) => entry.level === level);
  const next = table.find((entry) => entry.level === level + 1);
  const from = current?.from ?? 0;
  const goal = next ? next.from - from : (current?.maintain ?? 0);
  const now = Math.max(0, (total ?? 0) - from);
  return { percent: percentOf(now, goal), now, goal };
}

function percentOf(now: number, goal: number): number {
  if (goal <= 0) return now > 0 ? 100 : 0;
  return Math.min(100, (now / goal) * 100);
}
