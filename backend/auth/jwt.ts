/*
 * Writes and checks tokens sealed with HMAC-SHA256. `sign` appends a seal over header and payload,
 * and `read` computes it again before parsing anything. Expiry is left to the caller.
 */
import { createHmac, timingSafeEqual } from 'node:crypto';

const header = encode({ alg: 'HS256', typ: 'JWT' });

/** A signed token; `read` gives its payload back, or nothing when it was not signed with the key. */
export function sign(payload: object, key: string): string {
  const content = `${header}.${encode(payload)}`;
  return `${content}.${seal(content, key)}`;
}

export function read<Payload>(token: string, key: string): Payload | undefined {
  // In `a.b.c` the seal is `c`, and it covers `a.b`.
  const end = token.lastIndexOf('.');
  const given = Buffer.from(token.slice(end + 1));
  const expected = Buffer.from(seal(token.slice(0, end), key));
  // `timingSafeEqual` throws on unequal lengths, so these are compared first.
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  return JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString()) as Payload;
}

function encode(value: object): string {
  return Buffer.from(JSON.stringify(value)).toString('base64url');
}

function seal(content: string, key: string): string {
  return createHmac('sha256', key).update(content).digest('base64url');
}
