export interface TimeLeft {
  /** The key of the text that takes the count. */
  text: string;
  count: number;
}

const minuteMs = 60_000;

/** The time until then in its largest unit; undefined when less than a minute is left. */
export function timeLeft(until: number | undefined, now: number): TimeLeft | undefined {
  const minutes = Math.floor(((until ?? 0) - now) / minuteMs);
  const hours = Math.floor(minutes / 60);
  if (hours > 0) return { text: hours === 1 ? 'home2.hour left' : 'home2.hours left', count: hours };
  if (minutes > 0) return { text: minutes === 1 ? 'home2.min left' : 'home2.mins left', count: minutes };
  return undefined;
}
