const letters = ['', 'k', 'm', 'b', 't'];

/** A count in two digits and a letter; the letter changes with the third digit already, so 123 is 0.1k. */
export function shortCount(count = 0): string {
  const steps = Math.min(Math.floor(String(count).length / 3), letters.length - 1);
  const value = Number((count / 1000 ** steps).toPrecision(2));
  return (Number.isInteger(value) ? String(value) : value.toFixed(1)) + letters[steps];
}
