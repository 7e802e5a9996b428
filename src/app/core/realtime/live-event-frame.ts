import { cbc } from '@noble/ciphers/aes.js';
import { soundAnswer } from '../records/sound-answer';

export interface LiveEventEnvelope {
  key: string;
  /** The payload, any JSON value. */
  data: unknown;
}

/** What the backend reports in place of an event: `code` is 0 for success. */
interface Outcome {
  code: number;
  message?: string;
  data: string;
}

const ivLength = 16;

/** AES-CBC; the initialisation vector stands before the ciphertext. */
function decryptMessage(base64: string, keyText: string): string {
  const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
  const key = new TextEncoder().encode(keyText);
  const plain = cbc(key, bytes.subarray(0, ivLength)).decrypt(bytes.subarray(ivLength));
  return new TextDecoder('utf-8', { fatal: true }).decode(plain);
}

/** The event in a message body; undefined when the backend reports a failure instead. */
export function openFrame(body: string, keyText: string): LiveEventEnvelope | undefined {
  const { key, data } = JSON.parse(decryptMessage(body, keyText));
  const outcome: Outcome = JSON.parse(data);
  if (outcome.code === 0) return { key, data: soundAnswer(JSON.parse(outcome.data)) };
  console.warn('Something went wrong here, kindly check message for further action.', outcome.message);
  return undefined;
}
