/** What logs show in place of a secret. */
const MASK = '******';

/** Header that only tells to fetch a new token. */
const REFRESH_FLAG = 'x-app-need-refresh-token';

const SECRET_PARTS = /token|password|pwd|signature|secret|access_?key|verification|verify_?code/i;
/** Short names that are secret only as a whole: what object stores put into upload forms. */
const SECRET_NAMES = /^(policy|q-ak|q-key-time|authorization)$/i;
/** In what the app sends: codes of text messages. In what it receives, versions and results have codes too. */
const SENT_SECRETS = /^code$/i;
/** In addresses: the key to a camera's picture. */
const ADDRESS_SECRETS = /^(code|key)$/i;

const isSecret = (name: string, more?: RegExp) =>
  (SECRET_PARTS.test(name) || SECRET_NAMES.test(name) || more?.test(name)) &&
  name.toLowerCase() !== REFRESH_FLAG;

/** The value to log for a field; an empty one stays, so that a missing token can be told from a present one. */
export function maskField(name: string, value: unknown, more?: RegExp): unknown {
  const isEmpty = value === null || value === undefined || value === '' || typeof value === 'boolean';
  if (!isEmpty && isSecret(name, more)) return MASK;
  return typeof value === 'string' && /^(https?:|\/)/.test(value) ? maskUrl(value) : value;
}

/** A copy of plain data, as it is now, in which no secret can be read. */
export function maskSecrets<T>(value: T, more?: RegExp): T {
  if (Array.isArray(value)) return value.map((item) => maskSecrets(item, more)) as T;
  if (value === null || typeof value !== 'object' || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [name, maskSecrets(maskField(name, member, more), more)]),
  ) as T;
}

/** The same for what the app sends. */
export const maskSent = <T>(value: T): T => maskSecrets(value, SENT_SECRETS);

/** The address with the secrets of its query masked. */
export const maskUrl = (url: string) =>
  url.replace(/([?&])([^=&]+)=([^&]*)/g, (_, mark: string, name: string, value: string) =>
    [mark, name, '=', maskField(name, value, ADDRESS_SECRETS)].join(''),
  );
