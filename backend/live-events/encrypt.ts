import { createCipheriv, randomBytes } from 'node:crypto';

/** The body of an event: an envelope in an envelope, encrypted, behind the initialisation vector. */
export function encryptEvent(key: string, payload: unknown, frameKey: string): string {
  const result = { code: 0, message: 'Success', data: JSON.stringify(payload) };
  const text = JSON.stringify({ key, data: JSON.stringify(result) });

  const secret = Buffer.from(frameKey);
  const vector = randomBytes(16);
  const cipher = createCipheriv(`aes-${secret.length * 8}-cbc`, secret, vector);
  return Buffer.concat([vector, cipher.update(text), cipher.final()]).toString('base64');
}
