/*
 * Gives a synchronous store the promises of AsyncStorage, so an error thrown there reaches the
 * caller as a rejection.
 */
import { localStore } from './localStore';
import { type AsyncStoreApi } from './types';

const store = localStore('async:');

export const asyncStore: AsyncStoreApi = {
  getItem: async (key) => store.get(key),
  setItem: async (key, value) => store.set(key, value),
  removeItem: async (key) => store.remove(key),
  getAllKeys: async () => store.keys(),
  multiGet: async (keys) => keys.map((key) => [key, store.get(key)] as const),
  // `remove` is handed over bare, so it has to work without `this`.
  multiRemove: async (keys) => keys.forEach(store.remove),
};
