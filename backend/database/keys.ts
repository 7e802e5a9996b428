/** How queries name the places before the first and after the last key. */
export const BEFORE_ALL = '[MIN_NAME]';
export const AFTER_ALL = '[MAX_NAME]';

const FORBIDDEN = /[.#$/[\]\u0000-\u001f\u007f]/;

/** The keys that lead to a path, from the root down. */
export function keysOf(path: string): string[] {
  return path.split('/').filter(Boolean).map(checkedKey);
}

export function checkedKey(key: string): string {
  if (key === '' || FORBIDDEN.test(key)) throw new Error(`"${key}" cannot be a key`);
  return key;
}

/** The order of sibling keys: 32-bit integers by value, then all others by text. */
export function compareKeys(a: string, b: string): number {
  const kind = kindOf(a);
  if (kind !== kindOf(b)) return kind - kindOf(b);
  if (kind === 1) return Number(a) - Number(b) || a.length - b.length;
  return a < b ? -1 : Number(a > b);
}

function kindOf(key: string): number {
  if (key === BEFORE_ALL) return 0;
  if (isInteger(key)) return 1;
  return key === AFTER_ALL ? 3 : 2;
}

function isInteger(key: string): boolean {
  return /^-?0*\d{1,10}$/.test(key) && Number(key) === (Number(key) | 0);
}
