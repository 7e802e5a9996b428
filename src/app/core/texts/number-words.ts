/**
 * Spells a number in English: five groups of three digits go through `belowThousand`, and each
 * takes its scale from the same place in `scales`, highest first.
 */
const small = (
  'zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen ' +
  'sixteen seventeen eighteen nineteen'
).split(' ');
/**
 * The leading space puts an empty word at 0, so that `tens[4]` is forty.
 */
const tens = ' ten twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');
const scales = ['trillion', 'billion', 'million', 'thousand', ''];

/** English words of a decimal number, each followed by a space; its decimals are read digit by digit. */
export function numberInWords(value: number | string): string {
  // The lookahead wants a digit, so an empty text, a lone point or a minus sign does not match.
  const [, digits, decimals] = /^(?=\.?\d)(\d*)\.?(\d*)$/.exec(String(value).replace(/[, ]/g, '')) ?? [];
  if (digits === undefined) return 'not a number';
  if (digits.length > 15) return 'too big';

  const groups = digits.padStart(15, '0').match(/\d{3}/g) ?? [];
  // A group of 000 gives no words and drops its scale too: 1000005 becomes one million five.
  const words = groups.flatMap((group, index) => {
    const spoken = belowThousand(Number(group));
    return spoken.length ? [...spoken, scales[index]] : [];
  });
  if (decimals) words.push('point', ...[...decimals].map((digit) => small[Number(digit)]));
  return words
    .filter(Boolean)
    .map((word) => `${word} `)
    .join('');
}

function belowThousand(value: number): string[] {
  const rest = value % 100;
  const words = value >= 100 ? [small[Math.floor(value / 100)], 'hundred'] : [];
  if (rest >= 20) words.push(tens[Math.floor(rest / 10)]);
  const last = rest < 20 ? rest : rest % 10;
  return last ? [...words, small[last]] : words;
}
