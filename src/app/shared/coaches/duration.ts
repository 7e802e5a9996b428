/** "1h 30m"; nothing for no time at all. */
export function duration(minutes = 0): string {
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  return [hours && `${hours}h`, rest && `${rest}m`].filter(Boolean).join(' ');
}
