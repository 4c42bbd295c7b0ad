import { location } from '#/platform/location';
import { wifi } from '#/platform/wifi';
import { type AppConfig, type Device, type DeviceMember } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { isMissing } from '../provisioning';
import { workflowStoreOptionsFactory } from './actions';

beforeEach(() => {
  jest.useFakeTimers();
  signInUser();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const FEEDER = 'http://feeder.test/';

/** The page with all that it has asked for, and the feeder that it is about. */
function openNetworkStep({
  code = 1,
  _isAlive,
  refusal,
}: { code?: number; _isAlive?: boolean; refusal?: string } = {}) {
  const feeder = { device_id: 'KSO01F0001', _isAlive };
  fakeServer(
    cloudFunctions({
      'device_member.update': () => ({ status: refusal ? 'error' : 'success', message: refusal }),
      'device_member.main_list': () => ({ device: { data: feeder } }),
      'device.get_create': ({ device_id }) => ({ device: { uuid: 'd2', data: { device_id } } }),
    }),
  );
  const askFeeder = jest.fn(async () => ({ json: async () => ({ code }) }));
  const askServer = globalThis.fetch;
  globalThis.fetch = ((url: string, request: RequestInit) =>
    url === FEEDER ? askFeeder() : askServer(url, request)) as typeof fetch;
  const ssid = jest.spyOn(wifi, 'currentSsid').mockResolvedValue('kr_01F0001');
  const page = fakePage(workflowStoreOptionsFactory);
  page.context.store.patch({
    step: 3,
    ssid: '家',
    password: 'password',
    device_id: feeder.device_id,
    config: {
      data: { mqtt_base_url: 'broker.test', wifi_config_socket: FEEDER },
    } as AppConfig,
    device: { uuid: 'd1', data: feeder } as Device,
    device_member: { id: 3, uuid: 'm1', data: { siteuser_id: 7 } } as DeviceMember,
  });
  return { ...page, feeder, askFeeder, ssid };
}

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

test('a feeder that takes its settings is home, where the server says nothing else', async () => {
  const page = openNetworkStep();
  void page.run('func11');
  await pass(3);
  expect([page.state.progress, page.messages]).toEqual([100, ['配网成功']]);
  expect(page.opened).toHaveLength(1);
});

test('after a wrong password only that has to be entered again', async () => {
  const { feeder, ...page } = openNetworkStep({ _isAlive: false });
  void page.run('func11');
  await pass(21);
  expect([isMissing(page.state), page.messages]).toEqual([true, []]);

  await page.run('upStep');
  await page.run('func1', { eventData: 2 });
  expect(page.state).toMatchObject({ step: 3, ssid: '家', password: 'password' });
  void page.run('func11');
  feeder._isAlive = true;
  await pass(5);
  expect(page.messages).toEqual(['配网成功']);
});

test('the password goes to no other network that the phone joins, and to the feeder only while it is awaited', async () => {
  const { ssid, askFeeder, messages, run, state } = openNetworkStep();
  let join = () => {};
  jest.spyOn(wifi, 'whileOnWifi').mockImplementation(async (request) => {
    await new Promise<void>((resolve) => (join = resolve));
    return request();
  });
  ssid.mockResolvedValue('咖啡馆');
  await run('func11');
  expect([state.step, messages]).toEqual([3, [expect.stringContaining('连接kr开头的设备热点')]]);

  ssid.mockResolvedValueOnce('kr_01F0001');
  void run('func11');
  await pass(1);
  join();
  await pass(91);
  expect(state.step).toBe(1);

  ssid.mockResolvedValue('kr_01F0001');
  state.step = 3;
  void run('func11');
  await pass(92);
  join();
  await pass(1);
  expect(askFeeder).not.toHaveBeenCalled();
});

test('after a refusal the id can be put right, and is claimed only when it has changed', async () => {
  const page = openNetworkStep({ code: 0 });
  void page.run('func11');
  await pass(90);
  expect(page.messages).toEqual([]);
  await pass(1);
  expect(page.state).toMatchObject({ step: 1, device_id: 'KSO01F0001', ssid: '家' });

  await page.run('func1', { eventData: 1 });
  expect([page.state.step, page.state.device?.uuid]).toEqual([2, 'd1']);
  page.context.store.patch({ step: 1, device_id: 'KSO01F0002' });
  await page.run('func1', { eventData: 1 });
  expect([page.state.step, page.messages.at(-1)]).toEqual([1, expect.stringContaining('先连接家中的WIFI')]);
  page.ssid.mockResolvedValue('家');
  await page.run('func1', { eventData: 1 });
  expect([page.state.step, page.state.device?.uuid]).toEqual([2, 'd2']);
});

test('a feeder that somebody else has claimed meanwhile is claimed anew', async () => {
  const page = openNetworkStep({ refusal: '记录不存在' });
  void page.run('func11');
  await pass(1);
  expect([page.state.step, page.messages]).toEqual([1, ['记录不存在']]);
  page.ssid.mockResolvedValue('家');
  await page.run('func1', { eventData: 1 });
  expect([page.state.step, page.state.device?.uuid]).toEqual([2, 'd2']);
});

test('whoever refuses the location is asked once, however often the page comes back', async () => {
  const page = openNetworkStep();
  const ask = jest.spyOn(page.context, 'requestAndroidPermission').mockResolvedValue({ status: 'denied' });
  // Why there are no networks may be read later.
  jest.spyOn(page.context, 'showModal').mockReturnValue(new Promise(() => {}));
  void page.show();
  await pass(1);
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

test('a network that was chosen stays the chosen one in a new list', async () => {
  const page = openNetworkStep();
  jest.spyOn(page.context, 'requestAndroidPermission').mockResolvedValue({ status: 'granted' });
  const nearby = jest.spyOn(wifi, 'nearby');
  nearby.mockResolvedValue(['邻居', '家'].map((SSID) => ({ SSID, level: 1 })));
  await page.show();
  expect(page.state).toMatchObject({ ssid: '家', ssidBind: 1 });
});
