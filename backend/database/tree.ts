import { keysOf } from './keys.ts';
import { pushKey } from './push-key.ts';
import { type Json, type Value, fromJson, toJson, valueAt, withValueAt } from './value.ts';

/** The data of the realtime database, in memory. */
export class Tree {
  private root: Value = null;
  private readonly watchers = new Set<() => void>();
  /** What becomes of a value that is written. */
  asWritten = (value: unknown): unknown => value;

  get(path: string): Json {
    return toJson(this.valueAt(path));
  }

  set(path: string, value: unknown): void {
    this.write([[path, value]]);
  }

  /** Writes several children at once. Their names may be paths. */
  update(path: string, values: object): void {
    this.write(Object.entries(values).map(([child, value]) => [`${path}/${child}`, value]));
  }

  /** Adds a child behind all that were added before, and returns its key. */
  push(path: string, value: unknown): string {
    const key = pushKey();
    this.set(`${path}/${key}`, value);
    return key;
  }

  remove(path: string): void {
    this.set(path, null);
  }

  /** Calls back at once with the present value, then after every change, until the returned function is called. */
  on(path: string, callback: (value: Json) => void): () => void {
    return this.watch(path, (value) => callback(toJson(value)));
  }

  valueAt(path: string): Value {
    return valueAt(this.root, keysOf(path));
  }

  /** Several writes as one change. */
  write(writes: Iterable<[path: string, value: unknown]>): void {
    const now = Date.now();
    let root = this.root;
    for (const [path, value] of writes) {
      const keys = keysOf(path);
      root = withValueAt(root, keys, fromJson(this.asWritten(value), valueAt(root, keys), now));
    }
    this.root = root;
    for (const notice of this.watchers) {
      try {
        notice();
      } catch (error) {
        // A faulty listener must show, but harms neither the write nor the other listeners.
        queueMicrotask(() => {
          throw error;
        });
      }
    }
  }

  watch(path: string, callback: (value: Value) => void): () => void {
    const keys = keysOf(path);
    let known: Value | undefined;
    const notice = () => {
      const value = valueAt(this.root, keys);
      if (value === known) return;
      known = value;
      callback(value);
    };
    this.watchers.add(notice);
    notice();
    return () => this.watchers.delete(notice);
  }
}
