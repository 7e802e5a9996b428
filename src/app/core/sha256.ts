import { sha256 as digest } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** The digest of a text in hexadecimal digits. */
export const sha256 = (text: string) => bytesToHex(digest(utf8ToBytes(text)));
