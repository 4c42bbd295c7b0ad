import { device } from '#/platform/device';

/** Query text without "?"; absent, null and empty values are left out. */
export function buildParamsString(params: object | null | undefined): string {
  return Object.entries(params ?? {})
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
}

/** The query of an address, or of a bare query text. Throws for a malformed percent escape. */
export function getUrlParams(text: string): Record<string, string> {
  const start = text.indexOf('?');
  const pairs = text.slice(start + 1).split('&');
  return fromItems(
    pairs.filter(Boolean).map((pair) => {
      const [name = '', value = ''] = pair.split('=');
      return [name, decodeURIComponent(value)];
    }),
  );
}

export function buildUrl({ url, params }: { url: string; params?: object | null }): string {
  const query = buildParamsString(params);
  return query ? `${url}?${query}` : url;
}

const ID_DIGITS = 24;

/** The prefix and 24 hexadecimal digits, made of the clock and of chance. */
export function generateUUID(prefix = 'id_'): string {
  let time = Date.now();
  let digits = '';
  for (let count = 0; count < ID_DIGITS; count++) {
    digits += Math.floor((time + Math.random() * 16) % 16).toString(16);
    time = Math.floor(time / 16);
  }
  return prefix + digits;
}

export const fromItems = <T>(pairs: Iterable<readonly [string, T]>): Record<string, T> =>
  Object.fromEntries(pairs);

const FIRST_MODERN_API_LEVEL = 26;

/** Whether the web view of this phone is too old for the web pages' scripts. */
export const needPolyfill = () => Number(device.info().platformApiLevel ?? NaN) < FIRST_MODERN_API_LEVEL;
