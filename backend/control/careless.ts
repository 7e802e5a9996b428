import { switchFields } from '../../tools/fields.mjs';

/** With rows that are none in each list, null for whatever is empty, numbers as texts, and true for what is on. */
export function carelessly(body: unknown): unknown {
  return JSON.parse(JSON.stringify(body ?? null), (name, value: unknown) => {
    if (value === '') return null;
    if (value === 1 && switchFields.has(name)) return true;
    if (typeof value === 'number' && value > 1) return String(value);
    if (!Array.isArray(value) || typeof value[0] !== 'object') return value;
    return [null, {}, ...(value as unknown[])];
  });
}
