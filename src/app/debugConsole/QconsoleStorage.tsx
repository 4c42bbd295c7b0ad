import { MMKV_KEYS_APP, MMKV_KEYS_LOGIN } from '#/config/storageKeys';
import { maskSecrets } from '#/kit/secrets';
import { syncStore } from '#/platform/syncStore';

import { Blocks } from './parts';

/** Records are stored as JSON text, in which the secrets would otherwise stand in clear. */
function maskStored(text: string): string {
  try {
    return JSON.stringify(maskSecrets(JSON.parse(text)));
  } catch {
    return text;
  }
}

export const getStorageData = (keys: Record<string, string>) =>
  Object.fromEntries(
    Object.values(keys).flatMap((key) => {
      const text = syncStore.getString(key);
      return text === undefined ? [] : [[key, maskStored(text)]];
    }),
  );

const readStorage = () => [
  { label: '应用存储: ', value: getStorageData(MMKV_KEYS_APP) },
  { label: '登录存储: ', value: getStorageData(MMKV_KEYS_LOGIN) },
  { label: 'keys: ', value: syncStore.getAllKeys() },
];

/** What the app keeps of its settings and its sign-in. */
export const QconsoleStorage = () => <Blocks read={readStorage} />;
