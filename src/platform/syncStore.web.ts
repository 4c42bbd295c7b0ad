import { localStore } from './localStore';
import { type SyncStoreApi } from './types';

const store = localStore('sync:');

export const syncStore: SyncStoreApi = {
  getString: (key) => store.get(key) ?? undefined,
  set: store.set,
  delete: store.remove,
  getAllKeys: store.keys,
};
