import { numberFields } from './number-fields';
import { isRecord } from './sound-records';

/** What it means when one of these is null is not what it means when it is absent. */
const nullable = new Set(['applicant', 'fbLink', 'igLink', 'json_agg', 'membershipid']);

/** Lists in which the place of an entry counts: where nothing stands, there is a null. */
const byPlace = new Set(['additional_amount', 'checkins']);

/** Nobody means more than this. A record that is nested without end would stop the phone. */
const deepest = 40;
const longestAddress = 2_000;
const longestName = 500;

const rowsBefore = new WeakMap<object, number>();

/**
 * Whatever a backend says, by an answer, a frame or an event, as the app reads it. What it calls null is absent: such a
 * field is not in its record, such a row not in its list, nor one of which nothing is left. A number that comes as text
 * is a number, and a name that comes as a number is a text. Guests write into these records, too: what would stop another
 * guest's phone is taken out.
 */
export const soundAnswer = (answer: unknown): unknown => sound(answer, '', 0, false);

/**
 * The same for a node of the realtime database. Its lists keep their gaps: records by number come as lists, and each
 * stands at its number.
 */
export const soundNode = (value: unknown, key: string | null): unknown => sound(value, key ?? '', 0, true);

function sound(value: unknown, name: string, depth: number, keepsGaps: boolean): unknown {
  if (typeof value === 'string') return soundText(value, name);
  if (typeof value === 'number') return isName.test(name) ? String(value) : value;
  if (!isRecord<Record<string, unknown>>(value)) return value;
  if (depth > deepest) return null;
  if (Array.isArray(value)) {
    const rows = value.map((row) => sound(row, name, depth + 1, keepsGaps));
    if (keepsGaps) return rows;
    if (byPlace.has(name)) return rows.map((row) => (isNothing(row) ? null : row));
    const left = rows.filter((row) => !isNothing(row));
    if (left.length < rows.length) rowsBefore.set(left, rows.length);
    return left;
  }
  // Thousands of songs come this way: entries and filters take three times as long.
  const record: Record<string, unknown> = {};
  for (const field in value) {
    const own = sound(value[field], field, depth + 1, keepsGaps);
    if ((own !== null || nullable.has(field)) && field !== '__proto__') record[field] = own;
  }
  return record;
}

function soundText(text: string, name: string): unknown {
  if (numberFields.has(name) && isNumber.test(text)) return Number(text);
  if (isPictureItself.test(text)) return '';
  if (text.length > longestAddress && name.includes('picture')) return '';
  return isName.test(name) && (text.length > longestName || /[\r\n]/.test(text)) ? oneLine(text) : text;
}

/** An empty list within a list is something. */
const isNothing = (row: unknown) =>
  row === null || (isRecord(row) && !Array.isArray(row) && !Object.keys(row).length);

/** "0930" is none. */
const isNumber = /^-?(0|[1-9]\d*)(\.\d+)?$/;

/** No address of a picture but the whole of it: a few lines can draw for minutes. Browsers skip the blanks in between. */
const isPictureItself = new RegExp(
  `^${[...'data:image/'].map((letter) => `[\\0- ]*${letter}`).join('')}`,
  'i',
);

/** Those of files stay as they are: they are asked for by them. */
const isName = /(?<!file|folder)name$|^singer2?$/i;
/** Letters beyond the common ones stay whole. */
const firstLine = new RegExp(`\\S.{0,${longestName - 1}}`, 'u');
const oneLine = (name: string) => firstLine.exec(name)?.[0].trimEnd() ?? '';

/** How many rows a list had in its answer. A page with fewer than there is room for is the last. */
export function rowsThatCame(list: readonly unknown[]): number {
  return rowsBefore.get(list) ?? list.length;
}
