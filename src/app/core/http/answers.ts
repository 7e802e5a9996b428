import { isRecord } from '../records/sound-records';

/** What it means when one of these is null is not what it means when it is absent. */
const nullable = new Set(['applicant', 'fbLink', 'igLink', 'json_agg', 'membershipid']);

/** Lists in which the place of an entry counts, be it null. */
const byPlace = new Set(['additional_amount', 'checkins']);

const rowsBefore = new WeakMap<object, number>();

/** What a backend calls null is absent: such a field is not in its record, such a row not in its list. */
export function withoutNulls(answer: unknown, name = ''): unknown {
  if (Array.isArray(answer)) {
    const rows = answer.filter((row) => row !== null || byPlace.has(name)).map((row) => withoutNulls(row));
    rowsBefore.set(rows, answer.length);
    return rows;
  }
  if (!isRecord(answer)) return answer;
  const fields = Object.entries(answer).filter(([field, value]) => value !== null || nullable.has(field));
  return Object.fromEntries(fields.map(([field, value]) => [field, withoutNulls(value, field)]));
}

/** How many rows a list had in its answer. A page with fewer than there is room for is the last. */
export function rowsThatCame(list: readonly unknown[]): number {
  return rowsBefore.get(list) ?? list.length;
}
