/** Calls with more arguments fail. */
const PIECE = 0x8000;

export function Uint8ArrayToBase64(bytes: Uint8Array): string {
  let letters = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    letters += String.fromCharCode(...bytes.subarray(start, start + PIECE));
  }
  return btoa(letters);
}
export const base64ToUint8Array = (text: string) =>
  Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
/** Texts are UTF-8: btoa and atob alone fail on Chinese. */
export const base64Encode = (text: string) => Uint8ArrayToBase64(new TextEncoder().encode(text));
export const base64Decode = (text: string) => new TextDecoder().decode(base64ToUint8Array(text));
