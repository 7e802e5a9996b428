import { createHash } from 'node:crypto';
import type { Value } from './value.ts';

/** Tells whether a client holds the same value as the server, without sending it. */
export function hash(value: Value): string {
  if (value === null) return '';
  if (value instanceof Map)
    return digest([...value].map(([key, child]) => `:${key}:${hash(child)}`).join(''));
  return digest(`${typeof value}:${typeof value === 'number' ? bytesOf(value) : value}`);
}

function digest(text: string): string {
  return createHash('sha1').update(text).digest('base64');
}

function bytesOf(number: number): string {
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(number);
  return bytes.toString('hex');
}
