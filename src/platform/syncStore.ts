import { createMMKV } from 'react-native-mmkv';

import { type SyncStoreApi } from './types';

const store = createMMKV();

export const syncStore: SyncStoreApi = {
  getString: (key) => store.getString(key),
  set: (key, value) => store.set(key, value),
  delete: (key) => void store.remove(key),
  getAllKeys: () => store.getAllKeys(),
};
