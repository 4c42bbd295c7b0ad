/** What logs show in place of a secret. */
export const MASK = '******';

/** Header that only tells to fetch a new token. */
const REFRESH_FLAG = 'x-app-need-refresh-token';

const SECRET_PARTS = /token|password|pwd|signature|secret|access_?key|verification|verify_?code/i;
/** Short names that are secret only as a whole: SMS codes, and what object stores put into upload forms. */
const SECRET_NAMES = /^(code|policy|q-ak|q-key-time|authorization)$/i;

const isSecret = (name: string) =>
  (SECRET_PARTS.test(name) || SECRET_NAMES.test(name)) && name.toLowerCase() !== REFRESH_FLAG;

/** The value to log for a field; an empty one stays, so that a missing token can be told from a present one. */
export function maskField(name: string, value: unknown): unknown {
  const isEmpty = value === null || value === undefined || value === '' || typeof value === 'boolean';
  if (!isEmpty && isSecret(name)) return MASK;
  return typeof value === 'string' && /^https?:/.test(value) ? maskUrl(value) : value;
}

/** A copy of plain data, as it is now, in which no secret can be read. */
export function maskSecrets<T>(value: T): T {
  if (Array.isArray(value)) return value.map(maskSecrets) as T;
  if (value === null || typeof value !== 'object' || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [name, maskSecrets(maskField(name, member))]),
  ) as T;
}

/** The address with the secrets of its query masked. */
export const maskUrl = (url: string) =>
  url.replace(/([?&])([^=&]+)=([^&]*)/g, (_, mark: string, name: string, value: string) =>
    [mark, name, '=', maskField(name, value)].join(''),
  );
