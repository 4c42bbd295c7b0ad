import { base64 } from '@scure/base';

/** Texts are UTF-8: btoa and atob fail on Chinese. */
export const Uint8ArrayToBase64 = (bytes: Uint8Array) => base64.encode(bytes);
export const base64ToUint8Array = (text: string) => base64.decode(text);
export const base64Encode = (text: string) => Uint8ArrayToBase64(new TextEncoder().encode(text));
export const base64Decode = (text: string) => new TextDecoder().decode(base64ToUint8Array(text));
