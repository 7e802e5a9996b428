/** A date as the guild services write it: in ms, also as text, or in the common form. */
export function timeOf(date: number | string | undefined): number | undefined {
  const time = new Date(Number(date) || date || NaN).getTime();
  return Number.isNaN(time) ? undefined : time;
}
