type Json = null | boolean | number | string | Json[] | { [name: string]: Json };

/** The data of the realtime database, in memory. */
export class Tree {
  private readonly root: { [name: string]: Json } = {};
  private readonly watchers = new Set<() => void>();

  get(path: string): Json {
    return names(path).reduce<Json>(
      (node, name) => (node as typeof this.root | null)?.[name] ?? null,
      this.root,
    );
  }

  set(path: string, value: unknown): void {
    const way = names(path);
    const last = way.pop()!;
    const parent = way.reduce((node, name) => (node[name] ??= {}) as typeof this.root, this.root);
    if (value == null) delete parent[last];
    else parent[last] = value as Json;
    this.watchers.forEach((notice) => notice());
  }

  update(path: string, values: object): void {
    for (const [name, value] of Object.entries(values)) this.set(`${path}/${name}`, value);
  }

  /** Adds a child behind all that were added before, and returns its key. */
  push(path: string, value: unknown): string {
    const key = `-${process.hrtime.bigint()}`;
    this.set(`${path}/${key}`, value);
    return key;
  }

  remove(path: string): void {
    this.set(path, null);
  }

  /** Calls back at once and after every change, until the returned function is called. */
  on(path: string, callback: (value: Json) => void): () => void {
    const notice = () => callback(this.get(path));
    this.watchers.add(notice);
    notice();
    return () => void this.watchers.delete(notice);
  }
}

function names(path: string): string[] {
  return path.split('/').filter(Boolean);
}
