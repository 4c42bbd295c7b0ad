import { randomBytes } from './random';
import { absent } from './absent';
import { bench } from './bench';
import { localStore } from './localStore';
import { type PushApi } from './types';
import { webPermission } from './webPermissions';

/** The bench stands in for the push service: it shows the notification and tells the app of it. */
const store = localStore('push:');
const permission = webPermission('notifications');

function deviceId(): string {
  const id =
    store.get('id') ?? Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  store.set('id', id);
  return id;
}

export const push: PushApi = {
  init: async () =>
    bench.phone() ? { code: '10000' } : { code: '-1', errorMsg: 'This window has no push service.' },
  deviceId: async () => (bench.phone() ? deviceId() : ''),
  initThirdPush: async () => (bench.phone() ? { code: '10000' } : absent('推送服务')()),
  setLogging: () => {},
  on: (event, listener) =>
    bench.on('push', (message) => {
      if (message.event === event) listener({ ...message.payload });
    }),
  permission: {
    async status() {
      const status = await permission.status();
      // Not asked yet is "denied", refused for good is "blocked".
      return { status: ({ granted: 'granted', denied: 'blocked', undetermined: 'denied' } as const)[status] };
    },
    request: async () => ({ status: (await permission.request()) === 'granted' ? 'granted' : 'blocked' }),
    openSettings: async () => bench.tell({ type: 'open-settings' }),
  },
};
