import { formatNumber } from '@angular/common';

const whole = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
const tenths = new Intl.NumberFormat('en-US', { maximumFractionDigits: 1 });
const oneTenth = new Intl.NumberFormat('en-US', {
  minimumFractionDigits: 1,
  maximumFractionDigits: 1,
  useGrouping: false,
});
const ordinal = new Intl.PluralRules('en-US', { type: 'ordinal' });

const endings: Partial<Record<Intl.LDMLPluralRule, string>> = { one: 'st', two: 'nd', few: 'rd' };

interface ShortForm {
  /** How often the number is divided by a thousand. */
  steps(value: number): number;
  write(value: number, steps: number): string;
  letters: string;
}

const forms = {
  /** 99,999, then 100K; 999,999 is 1,000K. */
  balance: {
    steps: (value) => (value >= 100_000 ? thousandsIn(value) : 0),
    write: (value, steps) => (steps ? tenths : whole).format(value),
    letters: 'KMBT',
  },
  /** 999, then 1K; 999,999 is 1000.0K. */
  sum: {
    steps: thousandsIn,
    write: (value) => (hasTenth(value) ? String(value) : oneTenth.format(value)),
    letters: 'KMBT',
  },
  /** Two digits; the letter changes with the third already, so 123 is 0.1k. */
  count: {
    steps: (value) => Math.floor(String(value).length / 3),
    write: twoDigits,
    letters: 'kmbt',
  },
  /** The same for points, in capitals; from 100,000 to 900,000 the K stays. */
  points: {
    steps: (value) => Math.floor(String(value).length / 3) - (value >= 100_000 && value <= 900_000 ? 1 : 0),
    write: twoDigits,
    letters: 'KMBT',
  },
} satisfies Record<string, ShortForm>;

/** "12,345", without decimals. */
export const wholeNumber = (value: number) => whole.format(value);

/** "RM 1,234.50": a sum as it is paid. */
export const moneyText = (sum: number, currency = '') =>
  `${currency}\u00a0${formatNumber(sum, 'en-US', '1.2-3')}`.trim();

/** "RM 1,235": a price as it is told. */
export const wholeMoney = (sum = 0, currency = '') => `${currency}\u00a0${wholeNumber(sum)}`.trim();

/** A number in few signs. Its letter is chosen before rounding. */
export function shortNumber(value?: number, form: keyof typeof forms = 'balance'): string {
  const { steps, write, letters }: ShortForm = forms[form];
  const count = Math.min(steps(value || 0), letters.length);
  return write((value || 0) / 1000 ** count, count) + (letters[count - 1] ?? '');
}

function thousandsIn(value: number): number {
  let count = 0;
  for (; value >= 1000; value /= 1000) count++;
  return count;
}

const hasTenth = (value: number) => Number.isInteger(value * 10);

/** 0.95 is written as 0.9, since the machine holds a little less. */
function twoDigits(value: number): string {
  const short = Number(value.toPrecision(2));
  return hasTenth(short) ? String(short) : short.toFixed(1);
}

/** "1st", "12th"; "-" for someone without a place. */
export function ranking(place: number): string {
  return place ? `${place}${endings[ordinal.select(place)] ?? 'th'}` : '-';
}
