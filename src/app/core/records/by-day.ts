export interface Day<T> {
  /** A moment of that day. */
  date: number;
  records: T[];
}

/** Dated records under their days as the phone counts them, the newest first. */
export function byDay<T extends { date?: number | null }>(records: T[]): Day<T>[] {
  const days: Day<T>[] = [];
  for (const record of records.toSorted((a, b) => (b.date ?? 0) - (a.date ?? 0))) {
    const date = record.date ?? 0;
    const last = days.at(-1);
    if (last && new Date(last.date).toDateString() === new Date(date).toDateString())
      last.records.push(record);
    else days.push({ date, records: [record] });
  }
  return days;
}
