/*
 * Checks the headers, identifier, timestamp, signature and nonce of a request in this order and
 * throws a 403 at the first that fails. The nonce is recorded last, so a refused request does not
 * use it up. Nonces are remembered per instance, so paths that must not accept the same one twice
 * have to share it.
 */
import { timingSafeEqual } from 'node:crypto';
import { Refusal } from '../http/answer.ts';
import type { Request } from '../http/origin.ts';
import { appIdentifier, signingKey } from '../settings.ts';
import { signatureOf } from './signature.ts';

const names = ['identifier', 'signature', 'timestamp', 'nonce', 'device', 'version', 'locale'] as const;
const tolerance = 5 * 60_000;

/** Lets a request pass once, when it was signed by the app and just now. */
export class SignedRequests {
  private readonly nonces = new Map<string, number>();

  check(request: Request): void {
    const header = (name: (typeof names)[number]) => request.headers[`xxx-kr-${name}`] as string | undefined;
    const missing = names.find((name) => header(name) === undefined);
    if (missing) throw wrong(`The header xxx-kr-${missing} is missing.`);
    if (header('identifier') !== appIdentifier) throw wrong('The identifier is unknown.');

    const timestamp = header('timestamp')!;
    const nonce = header('nonce')!;
    const now = Date.now();
    // Negated, so that a timestamp that is not a number fails too: comparisons with NaN are false.
    if (!(Math.abs(now - Number(timestamp)) < tolerance)) throw wrong('The timestamp is not of now.');

    const expected = Buffer.from(signatureOf(request, timestamp, nonce, signingKey));
    const given = Buffer.from(header('signature')!);
    const same = given.length === expected.length && timingSafeEqual(given, expected);
    if (!same) throw wrong('The signature does not fit the request.');

    // A timestamp almost five minutes ahead stays acceptable for almost ten minutes, so nonces are
    // kept for twice the tolerance.
    for (const [used, at] of this.nonces) if (now - at > 2 * tolerance) this.nonces.delete(used);
    if (this.nonces.has(nonce)) throw wrong('The nonce has been used before.');
    this.nonces.set(nonce, now);
  }
}

function wrong(message: string): Refusal {
  return new Refusal(403, { code: 1, message });
}
