/*
 * Registers paths on their origins and settles for each kind how the caller is found. The wrappers
 * for app and account paths look up the bearer token, and `call` then hands the handler the parts
 * of the backend together with the data of the request. The backend is read from `present` at each
 * request, so paths registered once keep working after a new world has begun.
 */
import type { Backend, Present } from '../backend.ts';
import { Refusal, Reply } from '../http/answer.ts';
import type { Origin, Request } from '../http/origin.ts';
import { type Handler, type Paths, pathsBy } from '../http/paths.ts';
import type { Edition } from '../world/house/countries.ts';
import type { Person } from '../world/people/people.ts';
import { wordsOf } from '../world/words.ts';
import { SignedRequests } from './signed-requests.ts';

/** Paths of the application backends: whoever calls has an app token, except on open paths. */
export function appPaths(present: Present, origins: Record<Edition, Origin>): Paths {
  return pathsBy((method, path, { open, edition: only }, handler) => {
    const editions = only ? [only] : (['international', 'china'] as const);
    for (const edition of editions) {
      origins[edition].on(method, path, (request) => {
        const { backend } = present;
        const caller = () =>
          backend.world.people.get(backend.tokens.uid(bearer(request), 'app'), edition) ?? signInFirst();
        // Refuses before the handler runs, even if that handler never reads `user`. On an open
        // path the lookup waits until `user` is read.
        if (!open) caller();
        return call(backend, request, handler, edition, caller);
      });
    }
  });
}

/** Paths of the account, core and gateway service: signed, and with an account token except on open paths. */
export function accountPaths(present: Present, origin: Origin): Paths {
  const signed = new SignedRequests();
  return pathsBy((method, path, { open }, handler) => {
    origin.on(method, path, async (request) => {
      // An open path goes on without a token; reading `user` there still ends in a 401.
      const token = bearer(request) ?? (open ? undefined : signInFirst());
      signed.check(request);
      const { backend } = present;
      const caller = () => {
        const uid = backend.tokens.uid(token, 'account') ?? signInFirst();
        // The token itself is good here but names nobody in this world, hence the 403 instead of
        // the 401 for a bad token.
        return backend.world.people.get(uid) ?? signInEnded();
      };
      if (!open) caller();
      const data = await call(backend, request, handler, 'international', caller);
      // A `Reply` goes out as it is, so a handler can avoid the usual wrapping.
      return data instanceof Reply ? data : { status: 'SUCCESS', data };
    });
  });
}

/** Paths that ask nobody who they are. */
export function publicPaths(present: Present, origin: Origin): Paths {
  return pathsBy((method, path, _rule, handler) => {
    origin.on(method, path, (request) =>
      call(present.backend, request, handler, 'international', signInFirst),
    );
  });
}

function call(backend: Backend, request: Request, handler: Handler, edition: Edition, caller: () => Person) {
  const { params, query, headers } = request;
  const body = (request.body ?? {}) as Record<string, string>;
  return handler({
    ...backend,
    params,
    query,
    headers,
    body,
    edition,
    words: wordsOf(edition),
    // A getter, because on open paths the lookup may throw. Destructuring `user` in a handler's
    // parameters already counts as reading it.
    get user() {
      return caller();
    },
  });
}

function bearer({ headers }: Request): string | undefined {
  return headers.authorization?.replace(/^Bearer /, '');
}

function signInFirst(): never {
  throw new Refusal(401, { message: 'Sign in first.' });
}

function signInEnded(): never {
  throw new Refusal(403, { code: 20003, message: 'Your sign-in has ended. Please sign in again.' });
}
