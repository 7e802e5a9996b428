import { hash } from './hash.ts';
import { type Query, select } from './query.ts';
import type { Tree } from './tree.ts';
import { type Json, type Value, childOf, toJson } from './value.ts';

interface Listening {
  path: string;
  query?: Query;
  /** The hash of what the client still holds from an earlier connection. */
  held?: string;
}

/** Keeps a client's copy of a value up to date, until the returned function is called. */
export function listen(
  tree: Tree,
  { path, query, held }: Listening,
  send: (path: string, value: Json) => void,
): () => void {
  let sent = select(tree.valueAt(path), query);
  if (hash(sent) !== held) send(path, toJson(sent));
  return tree.watch(path, (value) => {
    const chosen = select(value, query);
    const change = changedPart(sent, chosen);
    sent = chosen;
    if (change) send(path + change.below, toJson(change.value));
  });
}

/** The deepest place that holds everything that changed, so that one message carries one change. */
function changedPart(before: Value, after: Value, below = ''): { below: string; value: Value } | undefined {
  if (before === after) return undefined;
  if (before instanceof Map && after instanceof Map) {
    const keys = new Set([...before.keys(), ...after.keys()]);
    const changed = [...keys].filter((key) => childOf(before, key) !== childOf(after, key));
    if (changed.length === 0) return undefined;
    if (changed.length === 1) {
      const [key] = changed;
      return changedPart(childOf(before, key), childOf(after, key), `${below}/${key}`);
    }
  }
  return { below, value: after };
}
