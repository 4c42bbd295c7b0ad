/*
 * Answers wx-style storage calls from one AdaptedStorage that all of them share. The calls without
 * Sync go through WxMimic.impl, while the Sync ones reach the storage directly.
 */
import { AdaptedStorage, NULL } from './AdaptedStorage';
import { WxMimic } from './WxMimic';

const storage = new AdaptedStorage();
// Not awaited: a failed start is only logged, and the module still loads.
storage._init().catch((error) => console.error('AdaptedStorage', error));

interface Entry {
  key: string;
  data?: unknown;
}

/** Web pages have a storage of their own, in which dates stay dates. */
export const storageOperations = {
  setStorage: WxMimic.impl('setStorage', ({ key, data }: Entry) => storage.setItem(key, data)),
  setStorageSync: (key: string, data: unknown) => storage.setItemSync(key, data),
  removeStorage: WxMimic.impl('removeStorage', ({ key }: Entry) => storage.removeItem(key)),
  removeStorageSync: (key: string) => storage.removeItemSync(key),
  getStorage: WxMimic.impl('getStorage', async ({ key }: Entry) => {
    const data = await storage.getItem(key);
    // Here a missing entry is an error, while getStorageSync answers the same case with an empty
    // string.
    if (data === NULL) throw new Error('data not found');
    return { data: data === undefined ? '' : data };
  }),
  getStorageSync(key: string) {
    const data = storage.getItemSync(key);
    return data === NULL ? '' : data;
  },
  getStorageInfo: WxMimic.impl('getStorageInfo', () => storage.info()),
  getStorageInfoSync: () => storage.infoSync(),
  clearStorage: WxMimic.impl('clearStorage', () => storage.clear()),
  clearStorageSync: () => storage.clearSync(),
};
