const whole = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
const tenths = new Intl.NumberFormat('en-US', { maximumFractionDigits: 1 });
const ordinal = new Intl.PluralRules('en-US', { type: 'ordinal' });

const shortened = ['', 'K', 'M', 'B', 'T'];
const endings: Partial<Record<Intl.LDMLPluralRule, string>> = { one: 'st', two: 'nd', few: 'rd' };
const dayMs = 86_400_000;

/** A count or balance for a small label: 99,999, then 100K, 1.5M. It never moves up a letter by rounding. */
export function shortNumber(value: number): string {
  if (!(value >= 100_000)) return whole.format(value || 0);
  let thousands = 0;
  for (; value >= 1000 && thousands < shortened.length - 1; thousands++) value /= 1000;
  return tenths.format(value) + shortened[thousands];
}

/** "1st", "12th"; "-" for someone without a place. */
export function ranking(place: number): string {
  return place ? `${place}${endings[ordinal.select(place)] ?? 'th'}` : '-';
}

export function daysBetween(from: number, to: number): number {
  return Math.round((to - from) / dayMs);
}

export function daysLeft(until: number, now = Date.now()): number {
  return Math.max(0, daysBetween(now, until));
}
