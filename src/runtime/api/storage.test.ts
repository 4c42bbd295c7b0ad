import { asyncStore } from '#/platform/asyncStore';

import {
  clearStorage,
  getStorage,
  getStorageInfo,
  multiGetStorage,
  removeStorage,
  setStorage,
} from './storage';

it('keeps values of any kind, by either form of the call', async () => {
  await expect(setStorage('k', { a: 1 })).resolves.toEqual({ errMsg: 'setStorage:ok' });
  await expect(getStorage({ key: 'k' })).resolves.toEqual({ a: 1 });
  await expect(asyncStore.getItem('lum:storage:k')).resolves.toBe('{"value":{"a":1}}');
  await setStorage({ key: 'k', data: 5 });
  await expect(getStorage('k')).resolves.toBe(5);
  await removeStorage({ key: 'k' });
  await expect(getStorage('k')).resolves.toBeNull();
});

it('reads what nobody can read as null, without spoiling the others', async () => {
  await asyncStore.setItem('lum:storage:broken', '{');
  await setStorage('flag', false);
  await expect(multiGetStorage(['none', 'broken', 'flag'])).resolves.toEqual([null, null, false]);
});

it('clears its own keys and no others', async () => {
  await setStorage('kestrino-guide-show', true);
  await asyncStore.setItem('device_setting/device', '{}');
  await expect(getStorageInfo()).resolves.toMatchObject({ keys: ['lum:storage:kestrino-guide-show'] });
  await clearStorage();
  await expect(asyncStore.getAllKeys()).resolves.toEqual(['device_setting/device']);
});
