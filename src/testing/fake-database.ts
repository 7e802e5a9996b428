/*
 * Keeps a realtime database for tests as one tree of plain objects in a BehaviorSubject. Reads
 * follow a path, split at its slashes, down that tree. Writes all end in `set`, which builds a new
 * tree and sends it out. Live reads go through `listen`, which looks again after each write.
 */
import { BehaviorSubject, Observable, distinctUntilChanged, finalize, map, of } from 'rxjs';
import { Child, Selection } from '../app/core/realtime/database';

type Tree = { [key: string]: unknown };

/** The realtime database in memory, as far as tests need it; `listeners` tells how many are attached. */
export class FakeDatabase {
  /**
   * Rises when somebody subscribes, not when `value` or `children` is called, and falls when that
   * subscription ends.
   */
  listeners = 0;
  private readonly root = new BehaviorSubject<Tree>({});

  value<T>(path: string): Observable<T | null> {
    return this.listen(() => (this.read(path) as T) ?? null);
  }

  children<T>(path: string, { where, first, last }: Selection = {}): Observable<Child<T>[]> {
    if (first && last) throw new Error('A query takes only one limit.');
    return this.listen(() => {
      // Keys are ordered as texts, so "10" comes before "9", and the limits below cut from that
      // order.
      let children = Object.entries((this.read(path) as Tree) ?? {})
        .sort(([a], [b]) => (a < b ? -1 : 1))
        .map(([key, value]) => ({ key, value: value as T }));
      // A field that a child lacks counts as null, so a search for null finds the children without
      // it.
      if (where) children = children.filter(({ value }) => ((value as Tree)[where[0]] ?? null) === where[1]);
      if (first) children = children.slice(0, first);
      return last ? children.slice(-last) : children;
    });
  }

  clockLead(): Observable<number> {
    return of(0);
  }

  async get<T>(path: string): Promise<T | null> {
    return (this.read(path) as T) ?? null;
  }

  getStored(path: string): Promise<unknown> {
    return this.get(path);
  }

  async getChildren<T>(path: string): Promise<Child<T>[]> {
    return Object.entries((this.read(path) as Tree) ?? {}).map(([key, value]) => ({
      key,
      value: value as T,
    }));
  }

  async set(path: string, value: unknown): Promise<void> {
    // Copies the nodes along the path and shares the rest, so the former tree stays as it was.
    // Emptiness is checked at each level on the way back: writing null to `a/b` removes `b`, and
    // if nothing else was in `a`, then `a` goes as well.
    const change = (tree: Tree, [key, ...rest]: string[]): Tree => {
      const next = { ...tree, [key]: rest.length ? change((tree[key] as Tree) ?? {}, rest) : value };
      if (
        next[key] === null ||
        (Object.keys(Object(next[key])).length === 0 && typeof next[key] === 'object')
      )
        delete next[key];
      return next;
    };
    this.root.next(change(this.root.value, path.split('/')));
  }

  /**
   * Merges one level deep: a given field replaces all that stood below it.
   */
  update(path: string, fields: object): Promise<void> {
    return this.set(path, { ...(this.read(path) as Tree), ...fields });
  }

  async transaction<T>(
    path: string,
    change: (value: T | null) => T | null | undefined,
  ): Promise<{ committed: boolean; value: T | null }> {
    const before = (this.read(path) as T) ?? null;
    const value = change(before);
    // Undefined calls the change off and leaves the tree alone, while null goes on to `set` and
    // removes the value.
    if (value === undefined) return { committed: false, value: before };
    await this.set(path, value);
    return { committed: true, value };
  }

  remove(path: string): Promise<void> {
    return this.set(path, null);
  }

  read(path: string): unknown {
    // A step that leads nowhere gives undefined rather than an error; the typed reads turn that
    // into null.
    return path.split('/').reduce<unknown>((node, key) => (node as Tree | undefined)?.[key], this.root.value);
  }

  /**
   * A new subscriber gets the present value at once. Every write sends out the whole tree, so
   * results are compared by content, or a listener would also hear of changes elsewhere.
   */
  private listen<T>(look: () => T): Observable<T> {
    return new Observable((observer) => {
      this.listeners++;
      const watching = this.root
        .pipe(
          map(look),
          distinctUntilChanged((a, b) => JSON.stringify(a) === JSON.stringify(b)),
          finalize(() => this.listeners--),
        )
        .subscribe(observer);
      return watching;
    });
  }
}
