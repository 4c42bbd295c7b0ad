import { location } from '#/platform/location';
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

/** The page with all that it has asked for, and the feeder that it is about. */
function openNetworkStep() {
  const feeder = { isOnline: false };
  fakeServer(
    cloudFunctions({
      'device_member.update': () => ({ status: 'success' }),
      'device_member.main_list': () => ({ device: { data: { _isAlive: feeder.isOnline } } }),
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
  return { ...page, feeder };
}

test('a feeder that took its settings is home only once it is online', async () => {
  const { feeder, ...page } = openNetworkStep();
  void page.run('func11');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(page.state.linkStatus).toBe('linking');
  expect(page.messages).toEqual([]);

  feeder.isOnline = true;
  await jest.advanceTimersByTimeAsync(5000);
  expect(page.state.progress).toBe(100);
  expect(page.messages).toEqual(['配网成功']);
});

test('after a wrong password only that has to be entered again', async () => {
  const { feeder, ...page } = openNetworkStep();
  void page.run('func11');
  await jest.advanceTimersByTimeAsync(95_000);
  expect(page.navigation.goBack).not.toHaveBeenCalled();
  expect(page.state).toMatchObject({ step: 2, ssid: '家', password: 'password', device: { uuid: 'd1' } });

  await page.run('func1', { eventData: 2 });
  await page.run('func5', { data: { detail: { value: 'right' } } });
  void page.run('func11');
  feeder.isOnline = true;
  await jest.advanceTimersByTimeAsync(5000);
  expect(page.state.progress).toBe(100);
});

test('whoever refuses the location is asked once, however often the page comes back', async () => {
  const page = openNetworkStep();
  const ask = jest.spyOn(page.context, 'requestAndroidPermission').mockResolvedValue({ status: 'denied' });
  await page.show();
  // The phone's own question pauses the app.
  await page.show('active');
  await page.show('active');
  expect(ask).toHaveBeenCalledTimes(1);
  expect(page.state.wifi_options).toEqual([]);
});

test('says that the location service is off, and offers no network then', async () => {
  const page = openNetworkStep();
  jest.spyOn(page.context, 'requestAndroidPermission').mockResolvedValue({ status: 'granted' });
  jest.spyOn(location, 'isOn').mockResolvedValue(false);
  await page.show();
  expect(page.messages).toEqual([expect.stringContaining('打开手机的定位服务')]);
  expect(page.state.wifi_options).toEqual([]);
});
