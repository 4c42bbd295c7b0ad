import { asyncStore } from '#/platform/asyncStore';

import { ok } from './result';

/** Small records that outlive a restart. The prefix keeps them apart from other users of the same store. */
const STORAGE_PREFIX = 'lum:storage:';

type Key = string | { key: string };
const storedKey = (key: Key) => STORAGE_PREFIX + (typeof key === 'string' ? key : key.key);

function valueOf(text: string | null | undefined): unknown {
  if (!text) return null;
  try {
    return (JSON.parse(text) as { value?: unknown }).value;
  } catch {
    return null;
  }
}

async function ownKeys(): Promise<string[]> {
  return (await asyncStore.getAllKeys()).filter((key) => key.startsWith(STORAGE_PREFIX));
}

export async function getStorage<T = unknown>(key: Key): Promise<T | null | undefined> {
  return valueOf(await asyncStore.getItem(storedKey(key))) as T | null | undefined;
}

export async function multiGetStorage(keys: string[]): Promise<unknown[]> {
  const entries = new Map(await asyncStore.multiGet(keys.map(storedKey)));
  return keys.map((key) => valueOf(entries.get(storedKey(key))));
}

export async function setStorage(entry: string | { key: string; data?: unknown }, value?: unknown) {
  const data = typeof entry === 'string' ? value : entry.data;
  await asyncStore.setItem(storedKey(entry), JSON.stringify({ value: data }));
  return ok('setStorage');
}

export const removeStorage = (key: Key) => asyncStore.removeItem(storedKey(key));

export async function getStorageInfo() {
  return { keys: await ownKeys(), currentSize: 0, limitSize: 0 };
}

export async function clearStorage(): Promise<void> {
  const keys = await ownKeys();
  if (keys.length) await asyncStore.multiRemove(keys);
}
