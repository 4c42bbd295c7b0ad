import { gcm } from '@noble/ciphers/aes.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js';

import { base64ToUint8Array, Uint8ArrayToBase64 } from './base64';

/** AES-256-GCM under a passphrase; the text is the nonce and the sealed bytes in base64. App and server share it. */
const NONCE_LENGTH = 12;

const keyOf = (passphrase: string) => sha256(utf8ToBytes(passphrase));

export function encipher(
  text: string,
  passphrase: string,
  randomBytes: (count: number) => Uint8Array,
): string {
  const nonce = randomBytes(NONCE_LENGTH);
  const sealed = gcm(keyOf(passphrase), nonce).encrypt(utf8ToBytes(text));
  return Uint8ArrayToBase64(concatBytes(nonce, sealed));
}

/** Throws when the text was not enciphered under this passphrase. */
export function decipher(text: string, passphrase: string): string {
  const bytes = base64ToUint8Array(text);
  const plain = gcm(keyOf(passphrase), bytes.subarray(0, NONCE_LENGTH)).decrypt(bytes.subarray(NONCE_LENGTH));
  return new TextDecoder().decode(plain);
}
