import type { Backend } from '../backend.ts';
import type { Edition } from '../world/house/countries.ts';
import type { Person } from '../world/people/people.ts';
import type { SharedRecords } from '../world/shared-records.ts';
import type { Words } from '../world/words.ts';
import type { Request } from './origin.ts';

/** What a handler is given. */
export interface Call<Body = Record<string, string>>
  extends Backend, Pick<Request, 'params' | 'query' | 'headers'> {
  /** As the app sent it: nothing has checked it. */
  body: Body;
  edition: Edition;
  /** For texts that the guest reads. */
  words: Words;
  /** Whoever is signed in. A path that is open answers 401 when it asks and nobody is. */
  readonly user: Person;
}

export type Handler<Body = Record<string, string>> = (call: Call<Body>) => unknown;

interface Rule {
  /** Answers before sign-in as well. */
  open?: boolean;
  /** Only this edition's application backend has the path. */
  edition?: Edition;
}

/** Rules for the paths that one edition has alone. */
export const international = { edition: 'international' } as const;
export const china = { edition: 'china' } as const;

interface AddPath {
  <Body = Record<string, string>>(path: string, handler: Handler<Body>): void;
  <Body = Record<string, string>>(path: string, rule: Rule, handler: Handler<Body>): void;
}

/** The paths of a service, to be filled by the areas. */
export type Paths = Record<'get' | 'post' | 'put' | 'delete', AddPath>;

export function pathsBy(add: (method: string, path: string, rule: Rule, handler: Handler) => void): Paths {
  const by =
    (method: string): AddPath =>
    (path: string, ...rest: unknown[]) =>
      add(method, path, rest.length > 1 ? (rest[0] as Rule) : {}, rest.at(-1) as Handler);
  return { get: by('GET'), post: by('POST'), put: by('PUT'), delete: by('DELETE') };
}

/** What an area is given: the services that it can add paths to, and what it can add to the world. */
export interface Services {
  /** Both application backends. */
  app: Paths;
  /** The account, core and gateway service. A handler's result becomes the `data` of a "SUCCESS". */
  account: Paths;
  /** Song files, pictures, uploads and the configuration; open to everyone. */
  files: Paths;
  /** The HTTP side of the WebSocket host; open to everyone. */
  sockets: Paths;
  /** Adds fields to a record of which every area knows a part. */
  share: SharedRecords['add'];
  /** Puts into every new world what is there from the start. */
  fill(filling: (backend: Backend) => void): void;
  /** Acts whenever a phone joins a room, over whichever connection. */
  onJoin(act: (room: string, backend: Backend) => void): void;
}
