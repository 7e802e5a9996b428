import { hmac } from '@noble/hashes/hmac.js';
import { sha512 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { environment } from '../../../environments/environment';

const languageCodes = new Map([
  ['Chinese', 'zh_CN'],
  ['English', 'en'],
  ['Traditional', 'zh_TW'],
  ['Cantonese', 'zh_HK'],
  ['Japanese', 'ja'],
  ['Thailand', 'th'],
  ['Vietnamese', 'vi'],
]);

/** Signs a request whose address names the first version of the service's interface. */
export const generateSignature = signer(dataTextV1);
export const generateSignatureV2 = signer(dataTextV2);

/** The record as the service writes it to check a signature: lists on one line, space around the colons. */
export function dataTextV1(body: unknown): string {
  const listAsText = (_name: string, value: unknown) =>
    Array.isArray(value) ? JSON.stringify(value) : value;
  return JSON.stringify(sort(asSent(body)), listAsText, 2)
    .replaceAll('"[', '[ ')
    .replaceAll(']"', ' ]')
    .replaceAll('\\"', '"')
    .replaceAll(',"', ', "')
    .replaceAll('":', '" :');
}

export function dataTextV2(body: unknown): string {
  return JSON.stringify(sort(asSent(body)));
}

/** A copy with the member names in order, down through records but not into lists. */
function sort(value: unknown): unknown {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  const members = Object.entries(value).map(([name, member]) => [name, sort(member)] as const);
  return Object.fromEntries(members.sort(([a], [b]) => (a < b ? -1 : 1)));
}

export function getLanguageCode(language: string): string | undefined {
  return languageCodes.get(language);
}

function signer(dataText: (body: unknown) => string) {
  return (method: string, url: string, timestamp: string, nonce: string, body: unknown): string => {
    const data = body == null || body === '' ? '' : `data=${base64(utf8ToBytes(dataText(body)))}&`;
    const text = `${data}timestamp=${timestamp}&nonce=${nonce}&method=${method.toLowerCase()}&url=${decoded(url)}`;
    return base64(hmac(sha512, utf8ToBytes(environment.privateKey), utf8ToBytes(text)));
  };
}

/** What the service will read: dates are texts by then, and members without a value are gone. */
function asSent(body: unknown): unknown {
  return JSON.parse(JSON.stringify(body));
}

/** A stray "%" makes an address undecodable; the service then reads it as it stands. */
function decoded(url: string): string {
  try {
    return decodeURIComponent(url);
  } catch {
    return url;
  }
}

function base64(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}
