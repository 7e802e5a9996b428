/**
 * The records of a list that came from outside, as an array or by key. Whatever is no record, or lacks one of these
 * fields, is left out: one odd entry never costs the others.
 */
export function soundRecords<T extends object>(list: unknown, ...fields: (keyof T)[]): T[] {
  if (typeof list !== 'object' || list === null) return [];
  return Object.values(list).filter(
    (entry): entry is T => isRecord<T>(entry) && fields.every((field) => entry[field] != null),
  );
}

export const isRecord = <T extends object>(value: unknown): value is T =>
  typeof value === 'object' && value !== null;

/** A field that should hold a text: a number is read as one, anything else is none. */
export function textOf(value: unknown): string | undefined {
  return typeof value === 'string' ? value : typeof value === 'number' ? String(value) : undefined;
}
