/*
 * Computes an HMAC-SHA512 over one line of text built from body, timestamp, nonce, method and
 * address. The address decides between two layouts for the body, and both sort the members of
 * nested objects. Both sides must build this text alike to the byte, as a single space more gives
 * another signature.
 */
import { createHmac } from 'node:crypto';
import type { Request } from '../http/origin.ts';

type SignedRequest = Pick<Request, 'method' | 'url' | 'body'>;

/** The signature that a request must carry. */
export function signatureOf(request: SignedRequest, timestamp: string, nonce: string, key: string): string {
  return createHmac('sha512', key)
    .update(canonicalText(request, timestamp, nonce))
    .digest('base64');
}

export function canonicalText(
  { method, url, body }: SignedRequest,
  timestamp: string,
  nonce: string,
): string {
  const write = url.includes('v1') ? spacedJson : compactJson;
  // Null and undefined leave the data out altogether, while an empty object still gives
  // `data=e30=&`.
  const data = body == null ? '' : `data=${Buffer.from(write(body)).toString('base64')}&`;
  return `${data}timestamp=${timestamp}&nonce=${nonce}&method=${method.toLowerCase()}&url=${decoded(url)}`;
}

/** Addresses with "v1" in them sign the body spaced out, with its lists on one line. */
function spacedJson(body: unknown): string {
  // The backslashes must go before the commas are spaced: inside a list the text is `,\"b`, which
  // `,"` would not match.
  return indentedJson(body, '')
    .replaceAll('"[', '[ ')
    .replaceAll(']"', ' ]')
    .replaceAll('\\"', '"')
    .replaceAll(',"', ', "')
    .replaceAll('":', '" :');
}

function indentedJson(value: unknown, indent: string): string {
  // Encoded twice, so that the outer quotes mark the ends of the list for `spacedJson`.
  if (Array.isArray(value)) return JSON.stringify(JSON.stringify(value));
  if (!isRecord(value)) return JSON.stringify(value);
  const members = sorted(value).map(
    ([name, member]) => `${indent}  ${JSON.stringify(name)}: ${indentedJson(member, `${indent}  `)}`,
  );
  return members.length ? `{\n${members.join(',\n')}\n${indent}}` : '{}';
}

function compactJson(value: unknown): string {
  if (!isRecord(value)) return JSON.stringify(value);
  // Putting the array into the template joins its members with bare commas.
  return `{${sorted(value).map(([name, member]) => `${JSON.stringify(name)}:${compactJson(member)}`)}}`;
}

/** The members in the order of their UTF-16 code units. */
function sorted(record: Record<string, unknown>): [string, unknown][] {
  return Object.entries(record).sort(([a], [b]) => (a < b ? -1 : 1));
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function decoded(url: string): string {
  try {
    return decodeURIComponent(url);
  } catch {
    // A stray percent sign, as in `name=100%`, makes the decoding throw.
    return url;
  }
}
