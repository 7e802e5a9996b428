import { AFTER_ALL, BEFORE_ALL, compareKeys, keysOf } from './keys.ts';
import { type Value, valueAt } from './value.ts';

/** A query as it travels: order, start and end (value, key, whether inclusive), limit and the side it counts from. */
export interface Query {
  i?: string;
  sp?: Value;
  sn?: string;
  sin?: boolean;
  ep?: Value;
  en?: string;
  ein?: boolean;
  l?: number;
  vf?: 'l' | 'r';
}

/** Where a child stands in the order of a query. */
type Place = [value: Value, key: string];

/** The children that a query asks for; without a query, the value itself. */
export function select(value: Value, query: Query = {}): Value {
  if (Object.keys(query).length === 0) return value;
  if (!(value instanceof Map)) return null;

  const start = boundary(query.i, query.sp, query.sn ?? BEFORE_ALL);
  const end = boundary(query.i, query.ep, query.en ?? AFTER_ALL);
  const placeOf = orderOf(query);
  let keys = [...value]
    .map(([key, child]) => placeOf(key, child))
    .filter((place) => isBefore(start, place, query.sin) && isBefore(place, end, query.ein))
    .sort(comparePlaces)
    .map(([, key]) => key);
  if (query.l !== undefined) keys = query.vf === 'r' ? keys.slice(-query.l) : keys.slice(0, query.l);

  const chosen = new Set(keys);
  return chosen.size ? new Map([...value].filter(([key]) => chosen.has(key))) : null;
}

function orderOf({ i: order }: Query): (key: string, child: Value) => Place {
  if (order === undefined || order === '.key') return (key) => [null, key];
  if (order === '.value') return (key, child) => [child, key];
  const path = keysOf(order);
  return (key, child) => [valueAt(child, path), key];
}

function boundary(order: string | undefined, value: Value | undefined, key: string): Place | undefined {
  if (value === undefined) return undefined;
  return order === '.key' ? [null, String(value)] : [value, key];
}

function isBefore(a: Place | undefined, b: Place | undefined, inclusive = true): boolean {
  if (!a || !b) return true;
  const order = comparePlaces(a, b);
  return order < 0 || (inclusive && order === 0);
}

function comparePlaces([aValue, aKey]: Place, [bValue, bKey]: Place): number {
  return compareValues(aValue, bValue) || compareKeys(aKey, bKey);
}

/** Nothing, then false, true, numbers, texts, and last whatever has children. */
function compareValues(a: Value, b: Value): number {
  const kind = kindOf(a) - kindOf(b);
  if (kind !== 0 || a === null || b === null || a instanceof Map) return kind;
  return a < b ? -1 : Number(a > b);
}

function kindOf(value: Value): number {
  return value === null ? 0 : ['boolean', 'number', 'string', 'object'].indexOf(typeof value) + 1;
}
