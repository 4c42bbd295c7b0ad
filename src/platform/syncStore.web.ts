import { type SyncStoreApi } from './types';

/** Shares localStorage with the asynchronous store, so each keeps to keys of its own. */
const PREFIX = 'sync:';

export const syncStore = {
  getString: (key) => localStorage.getItem(PREFIX + key) ?? undefined,
  set: (key, value) => localStorage.setItem(PREFIX + key, value),
  delete: (key) => localStorage.removeItem(PREFIX + key),
  getAllKeys: () =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(PREFIX))
      .map((key) => key.slice(PREFIX.length)),
} satisfies SyncStoreApi;
