import { md5 as md5OfBytes } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** In lower-case hexadecimal. */
export const md5 = (text: string) => bytesToHex(md5OfBytes(utf8ToBytes(text)));
