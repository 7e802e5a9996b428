export const dayMs = 86_400_000;

export function daysBetween(from: number, to: number): number {
  return Math.round((to - from) / dayMs);
}

export function daysLeft(until: number, now = Date.now()): number {
  return Math.max(0, daysBetween(now, until));
}
