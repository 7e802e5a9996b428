const missing = (value: unknown) => value == null || value === '';

/** Whether a value is missing or an empty text; of a record, whether any of the named fields is. */
export function isEmpty(value: unknown, fields: string[] = []): boolean {
  if (typeof value !== 'object' || value === null) return missing(value);
  return fields.some((field) => missing((value as Record<string, unknown>)[field]));
}

/** How many items a list, fields a record or characters a text has. */
export function lengthOf(value: unknown): number {
  if (typeof value === 'string' || Array.isArray(value)) return value.length;
  return value == null ? 0 : Object.keys(value).length;
}

/** Whether a text is JSON, or any other value can be written as JSON. */
export function isJson(value: unknown): boolean {
  if (value == null) return false;
  try {
    JSON.parse(typeof value === 'string' ? value : JSON.stringify(value));
    return true;
  } catch {
    return false;
  }
}
