/** One movement of gems, as the lists of top-ups and of spending have it. */
export interface GemRecord {
  description?: string;
  /** The id of the outlet. */
  location?: string | number;
  kcredit?: number;
  date?: number | string;
  /** When gems were topped up, in the place of `date`. */
  varchar?: string;
}

/** Both lists with the moment of each entry; of the same moment, spending comes first. */
export function merged(topUps: GemRecord[], spending: GemRecord[]): (GemRecord & { date: number })[] {
  const momentOf = (date: GemRecord['date']) => parseInt(String(date), 10) || 0;
  return [
    ...spending.map((record) => ({ ...record, date: momentOf(record.date) })),
    ...topUps.map((record) => ({ ...record, date: momentOf(record.varchar || record.date) })),
  ];
}
