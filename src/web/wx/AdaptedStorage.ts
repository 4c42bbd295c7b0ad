import { globalEvents, USER_LEFT } from '#/kit/events';
import { asyncStore } from '#/platform/asyncStore';

export const STORAGE_PREFIX = 'lumapp:wxstorage:';

/** There is no entry; an entry may well hold null. */
export const NULL = Symbol('no entry');

const LIMIT_KB = 6144;

interface Entry {
  type: 'date' | 'null' | 'undefined' | 'primitive';
  value?: unknown;
}

function typeOf(value: unknown): Entry['type'] {
  if (value instanceof Date) return 'date';
  if (value === null) return 'null';
  return value === undefined ? 'undefined' : 'primitive';
}

const KEY = (key: string) => STORAGE_PREFIX + key;
const ENCODE = (value: unknown) => JSON.stringify({ type: typeOf(value), value });

function DECODE(text: string | null | undefined): unknown {
  const entry = JSON.parse(text ?? 'null') as Entry | null;
  if (!entry) return NULL;
  return entry.type === 'date' ? new Date(entry.value as string) : entry.value;
}

/** Two bytes a character, in whole kilobytes. */
function report(entries: Iterable<readonly [string, string | null]>) {
  const keys: string[] = [];
  let characters = 0;
  for (const [key, text] of entries) {
    keys.push(key.slice(STORAGE_PREFIX.length));
    characters += key.length + (text?.length ?? 0);
  }
  return { keys, currentSize: Math.floor((2 * characters) / 1024) + 1, limitSize: LIMIT_KB };
}

const storedKeys = async () =>
  (await asyncStore.getAllKeys()).filter((key) => key.startsWith(STORAGE_PREFIX));
const removeStored = async () => asyncStore.multiRemove(await storedKeys());

/**
 * What web pages store. Beside the store, which answers in its own time, stands a copy for those who can't wait: it
 * learns of a change when the store has taken it, or at once from the operations that don't wait for that.
 */
export class AdaptedStorage {
  private readonly copy = new Map<string, string>();
  private isInitialised = false;

  constructor() {
    globalEvents.on(USER_LEFT, () => this.copy.clear());
  }

  async _init(): Promise<void> {
    this.copy.clear();
    for (const [key, text] of await asyncStore.multiGet(await storedKeys())) {
      if (text !== null) this.copy.set(key, text);
    }
    this.isInitialised = true;
  }

  async setItem(key: string, value: unknown): Promise<void> {
    const text = ENCODE(value);
    await asyncStore.setItem(KEY(key), text);
    this.copy.set(KEY(key), text);
  }

  setItemSync(key: string, value: unknown): void {
    const text = ENCODE(value);
    this.copy.set(KEY(key), text);
    asyncStore.setItem(KEY(key), text).catch((error) => console.error('setItemSync', error));
  }

  async getItem(key: string): Promise<unknown> {
    try {
      return DECODE(await asyncStore.getItem(KEY(key)));
    } catch {
      return NULL;
    }
  }

  getItemSync(key: string): unknown {
    if (!this.isInitialised) throw new Error('Storage not initialized yet.');
    return DECODE(this.copy.get(KEY(key)));
  }

  async removeItem(key: string): Promise<void> {
    await asyncStore.removeItem(KEY(key));
    this.copy.delete(KEY(key));
  }

  removeItemSync(key: string): void {
    this.copy.delete(KEY(key));
    asyncStore.removeItem(KEY(key)).catch((error) => console.error('removeItemSync', error));
  }

  async clear(): Promise<void> {
    await removeStored();
    this.copy.clear();
  }

  clearSync(): void {
    this.copy.clear();
    removeStored().catch((error) => console.error('clearSync', error));
  }

  info = async () => report(await asyncStore.multiGet(await storedKeys()));
  infoSync = () => report(this.copy);
}
