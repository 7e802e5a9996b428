import { checkedKey, compareKeys } from './keys.ts';

export type Json = null | boolean | number | string | Json[] | { [key: string]: Json };

/**
 * What the tree holds. Children lie in key order. Nothing is changed in place:
 * a value that is the same object as before has not changed.
 */
export type Value = null | boolean | number | string | Map<string, Value>;

export function childOf(value: Value, key: string): Value {
  return value instanceof Map ? (value.get(key) ?? null) : null;
}

export function valueAt(root: Value, keys: string[]): Value {
  return keys.reduce(childOf, root);
}

/** The root after a write, sharing with the former one all that lies off the written path. */
export function withValueAt(root: Value, [key, ...rest]: string[], value: Value): Value {
  if (key === undefined) return value;
  const before = childOf(root, key);
  const after = withValueAt(before, rest, value);
  if (after === before) return root;
  const siblings = root instanceof Map ? [...root].filter(([sibling]) => sibling !== key) : [];
  return parentOf([...siblings, [key, after]]);
}

/** What a write stores, sharing with the former value all that stays equal. */
export function fromJson(json: unknown, before: Value, now: number): Value {
  if (json == null) return null;
  if (typeof json === 'string' || typeof json === 'boolean' || Number.isFinite(json)) return json as Value;
  if (typeof json !== 'object') throw new Error(`${String(json)} cannot be stored`);
  if ('.sv' in json) return serverValue(json['.sv'], before, now);
  const after = parentOf(
    Object.entries(json).map(([key, child]) => [checkedKey(key), fromJson(child, childOf(before, key), now)]),
  );
  return haveSameChildren(before, after) ? before : after;
}

/** Lists are stored by position; they come back as lists while at least half of the positions are filled. */
export function toJson(value: Value): Json {
  if (!(value instanceof Map)) return value;
  const keys = [...value.keys()];
  const length = Number(keys.at(-1)) + 1;
  if (keys.every((key) => /^(0|[1-9]\d*)$/.test(key)) && length <= 2 * keys.length)
    return Array.from({ length }, (_, position) => toJson(childOf(value, String(position))));
  return Object.fromEntries([...value].map(([key, child]) => [key, toJson(child)]));
}

function parentOf(children: [string, Value][]): Value {
  const filled = children.filter(([, child]) => child !== null);
  return filled.length ? new Map(filled.sort(([a], [b]) => compareKeys(a, b))) : null;
}

function haveSameChildren(a: Value, b: Value): boolean {
  return (
    a instanceof Map &&
    b instanceof Map &&
    a.size === b.size &&
    [...a].every(([key, child]) => b.get(key) === child)
  );
}

/** A writer may leave it to the server to put in the time, or to add to the number that is there. */
function serverValue(request: unknown, before: Value, now: number): Value {
  if (request === 'timestamp') return now;
  const increment = (request as { increment?: unknown } | null)?.increment;
  if (typeof increment !== 'number') throw new Error(`${JSON.stringify(request)} is no server value`);
  return typeof before === 'number' ? before + increment : increment;
}
