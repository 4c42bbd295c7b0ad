import { wifi } from '#/platform/wifi';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(() => {
  jest.useFakeTimers();
  signInUser();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a feeder that took its settings is home only once it is online', async () => {
  let isOnline = false;
  fakeServer(
    cloudFunctions({
      'device_member.update': () => ({ status: 'success' }),
      'device.user_get': () => ({ object: { data: { _isAlive: isOnline } } }),
    }),
  );
  jest.spyOn(wifi, 'whileOnWifi').mockResolvedValue({ json: async () => ({ code: 1 }) });
  const page = fakePage(workflowStoreOptionsFactory);
  page.context.store.commit('setState', {
    'state.step': 3,
    'state.ssid': '家',
    'state.password': 'password',
    'state.config': { data: { mqtt_base_url: 'broker.test', wifi_config_socket: 'http://feeder.test/' } },
    'state.device': { uuid: 'd1', data: { device_id: 'KSO01F0001' } },
    'state.device_member': { id: 3, uuid: 'm1', data: { siteuser_id: 7 } },
  });

  void page.run('func11');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(page.state.linkStatus).toBe('linking');
  expect(page.messages).toEqual([]);

  isOnline = true;
  await jest.advanceTimersByTimeAsync(5000);
  expect(page.state.progress).toBe(100);
  expect(page.messages).toEqual(['配网成功']);
});
