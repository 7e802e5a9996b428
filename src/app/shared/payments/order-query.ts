import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { concatBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { paymentLinkPassphrase } from '../../../environments/environment';

/** A name with "&" or "=" must not add or replace fields of the order. */
const escaped = (value: unknown) => String(value).replace(/[%&=]/g, encodeURIComponent);

/** An order for a payment page that takes it from its address: encrypted, and ready to stand in a query. */
export function orderQuery(fields: [name: string, value: unknown][], salt = randomBytes(8)): string {
  const text = fields.map(([name, value]) => `${name}=${escaped(value)}`).join('&');
  const { key, iv } = keyOf(paymentLinkPassphrase, salt);
  const sealed = concatBytes(utf8ToBytes('Salted__'), salt, cbc(key, iv).encrypt(utf8ToBytes(text)));
  return encodeURIComponent(btoa(String.fromCharCode(...sealed)));
}

/** The derivation that the pages share; the passphrase has all the strength. */
function keyOf(passphrase: string, salt: Uint8Array): { key: Uint8Array; iv: Uint8Array } {
  const secret = concatBytes(utf8ToBytes(passphrase), salt);
  const first = md5(secret);
  const second = md5(concatBytes(first, secret));
  const third = md5(concatBytes(second, secret));
  return { key: concatBytes(first, second), iv: third };
}
