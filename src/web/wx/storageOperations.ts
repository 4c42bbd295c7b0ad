import { AdaptedStorage, NULL } from './AdaptedStorage';
import { WxMimic } from './WxMimic';

const storage = new AdaptedStorage();
storage._init().catch((error) => console.error('AdaptedStorage', error));

interface Entry {
  key: string;
  data?: unknown;
}

/** Scripts name key and data one after the other; a page's message carries one thing, so that holds both. */
const entryOf = (key: string | Entry, data?: unknown): Entry =>
  typeof key === 'string' ? { key, data } : key;

/** Web pages have a storage of their own, in which dates stay dates. */
export const storageOperations = {
  setStorage: WxMimic.impl('setStorage', ({ key, data }: Entry) => storage.setItem(key, data)),
  setStorageSync(...values: Parameters<typeof entryOf>) {
    const { key, data } = entryOf(...values);
    storage.setItemSync(key, data);
  },
  removeStorage: WxMimic.impl('removeStorage', ({ key }: Entry) => storage.removeItem(key)),
  removeStorageSync: (key: string | Entry) => storage.removeItemSync(entryOf(key).key),
  getStorage: WxMimic.impl('getStorage', async ({ key }: Entry) => {
    const data = await storage.getItem(key);
    if (data === NULL) throw new Error('data not found');
    return { data: data === undefined ? '' : data };
  }),
  getStorageSync(key: string | Entry) {
    const data = storage.getItemSync(entryOf(key).key);
    return data === NULL ? '' : data;
  },
  getStorageInfo: WxMimic.impl('getStorageInfo', () => storage.info()),
  getStorageInfoSync: () => storage.infoSync(),
  clearStorage: WxMimic.impl('clearStorage', () => storage.clear()),
  clearStorageSync: () => storage.clearSync(),
};
