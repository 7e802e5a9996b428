import { randomUUID } from 'node:crypto';
import { tokenKey } from '../settings.ts';
import type { Person } from '../world/people/people.ts';
import { read, sign } from './jwt.ts';

type Use = 'access' | 'refresh';
/** The app token opens the application backends, the account token everything else. */
type Audience = 'app' | 'account';

interface Claims {
  aud: Audience;
  use: Use;
  uid: string;
  jti: string;
  /** Seconds since 1970. */
  exp: number;
  generation: number;
}

interface Pair {
  accessToken: string;
  refreshToken: string;
}

const hour = 3600_000;

/** Issues the two token pairs of a sign-in and tells whose a token is. */
export class Tokens {
  /** How long a token is good, in milliseconds. */
  lifetimes: Record<Use, number> = { access: hour, refresh: 60 * 24 * hour };
  private readonly generations: Record<Use, number> = { access: 0, refresh: 0 };
  private readonly spent = new Set<string>();

  appPair(person: Person): Pair {
    const { name, email, picture: photo } = person;
    // The China edition has nothing to renew its token with.
    const lifetime = person.edition === 'china' ? this.lifetimes.refresh : this.lifetimes.access;
    return {
      accessToken: this.issue('app', 'access', person, lifetime, { name, email, photo }),
      refreshToken: this.issue('app', 'refresh', person, this.lifetimes.refresh),
    };
  }

  accountPair(person: Person): Pair {
    const roles = { realm_access: { roles: person.account.roles } };
    return {
      accessToken: this.issue('account', 'access', person, this.lifetimes.access, roles),
      refreshToken: this.issue('account', 'refresh', person, this.lifetimes.refresh),
    };
  }

  /** The user id of a token that is good for this audience. */
  uid(token: string | undefined, audience: Audience, use: Use = 'access'): string | undefined {
    return this.claims(token, audience, use)?.uid;
  }

  /** The user id of a refresh token, which is good for one use. */
  spend(refreshToken: string): string | undefined {
    const claims = this.claims(refreshToken, 'account', 'refresh');
    if (!claims || this.spent.has(claims.jti)) return undefined;
    this.spent.add(claims.jti);
    return claims.uid;
  }

  /** Ends every token of this use that was issued so far. */
  expire(use: Use): void {
    this.generations[use]++;
  }

  private issue(aud: Audience, use: Use, { uid }: Person, lifetime: number, more: object = {}): string {
    const now = Date.now();
    const times = { iat: Math.floor(now / 1000), exp: (now + lifetime) / 1000 };
    const generation = this.generations[use];
    return sign({ aud, use, uid, jti: randomUUID(), generation, ...times, ...more }, tokenKey);
  }

  private claims(token = '', aud: Audience, use: Use): Claims | undefined {
    const claims = read<Claims>(token, tokenKey);
    const good =
      claims?.aud === aud &&
      claims.use === use &&
      claims.exp * 1000 > Date.now() &&
      claims.generation === this.generations[use];
    return good ? claims : undefined;
  }
}
