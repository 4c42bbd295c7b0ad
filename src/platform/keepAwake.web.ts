import { type KeepAwakeApi } from './types';

let lock: WakeLockSentinel | undefined;

export const keepAwake: KeepAwakeApi = {
  async activate() {
    if (!lock || lock.released) lock = await navigator.wakeLock.request('screen');
  },
  async deactivate() {
    await lock?.release();
    lock = undefined;
  },
};
