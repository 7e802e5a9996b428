import { hash } from './hash.ts';
import { LastWrites } from './last-writes.ts';
import { listen } from './listener.ts';
import { type Query, select } from './query.ts';
import type { Tree } from './tree.ts';
import { toJson } from './value.ts';

/** What requests carry: path, data, a query and its tag, the hash of what the client holds. */
export interface Body {
  p: string;
  d?: unknown;
  q?: Query;
  t?: number;
  h?: string;
}

export interface Result {
  s: string;
  d: unknown;
}

const done: Result = { s: 'ok', d: {} };

/** The requests of one connected client, and what must end with the connection. */
export class Session {
  private readonly tree: Tree;
  private readonly send: (change: Body) => void;
  private readonly listeners = new Map<string, () => void>();
  private readonly lastWrites = new LastWrites();

  constructor(tree: Tree, send: (change: Body) => void) {
    this.tree = tree;
    this.send = send;
  }

  answer(action: string, body: Body): Result {
    switch (action) {
      case 'q':
        this.listen(body);
        return done;
      case 'n':
        this.unlisten(body);
        return done;
      case 'g':
        return { s: 'ok', d: toJson(select(this.tree.valueAt(body.p), body.q)) };
      case 'p':
        // A transaction names the value it started from. When that has changed, the client starts again.
        if (body.h !== undefined && body.h !== hash(this.tree.valueAt(body.p)))
          return { s: 'datastale', d: {} };
        this.tree.set(body.p, body.d);
        return done;
      case 'm':
        this.tree.update(body.p, Object(body.d));
        return done;
      case 'o':
        this.lastWrites.add(body.p, body.d);
        return done;
      case 'om':
        for (const [child, value] of Object.entries(Object(body.d)))
          this.lastWrites.add(`${body.p}/${child}`, value);
        return done;
      case 'oc':
        this.lastWrites.cancel(body.p);
        return done;
      case 's': // usage figures of the client library
        return done;
      default:
        return { s: 'unknown_request', d: action };
    }
  }

  end(): void {
    for (const stop of this.listeners.values()) stop();
    this.tree.write(this.lastWrites);
  }

  private listen({ p: path, q: query, t, h: held }: Body): void {
    const stop = listen(this.tree, { path, query, held }, (p, d) => this.send({ p, d, t }));
    this.listeners.set(`${path} ${t}`, stop);
  }

  private unlisten({ p: path, t }: Body): void {
    this.listeners.get(`${path} ${t}`)?.();
    this.listeners.delete(`${path} ${t}`);
  }
}
