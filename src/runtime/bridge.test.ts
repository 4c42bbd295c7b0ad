/*
 * Checks the bridge that offers the app's own services by name, with the platform modules and the
 * server replaced by spies. The tests follow a call from its name through `callOperation` to the
 * operation, then the WeChat sign-in with its two requests, and last the location permission that
 * guards the Wi-Fi. Failures are expected as replies with status `error`, except for unknown names
 * and forbidden sharing, which reject.
 */
import { androidPermissions } from '#/platform/androidPermissions';
import { opener } from '#/platform/opener';
import { wechat } from '#/platform/wechat';
import { wifi } from '#/platform/wifi';
import { Api } from '#/services/api';
import { getInstallation } from '#/services/stored';

import { createBridge } from './bridge';

const navigateBack = jest.fn();
/**
 * One bridge serves all the tests; what differs between them is set by spies on the modules it
 * calls.
 */
const bridge = createBridge({ navigateBack });

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

it('calls its operations by name, and only these', async () => {
  await expect(bridge.call('echo', 5 as never)).resolves.toBe(5);
  // A leading underscore is answered before the table is searched, hence undefined and no
  // rejection.
  await expect(bridge.call('_echo')).resolves.toBeUndefined();
  // `toString` exists on every plain object by inheritance, so this fails if the lookup accepts
  // more than own properties.
  await expect(bridge.call('toString')).rejects.toThrow();
  await bridge.call('navigateBack');
  expect(navigateBack).toHaveBeenCalled();
  const open = jest.spyOn(opener, 'openBrowser').mockResolvedValue();
  await bridge.call('openBrowserAsync', { url: '' });
  expect(open).not.toHaveBeenCalled();
});

it('reaches nothing but sharing of WeChat', async () => {
  const pay = jest.spyOn(wechat, 'pay');
  const share = jest.spyOn(wechat, 'shareWebpage').mockResolvedValue('shared');
  await expect(bridge.share('pay', {} as never)).rejects.toThrow();
  await expect(bridge.share('shareWebpage', { scene: 1 } as never)).resolves.toBe('shared');
  expect(pay).not.toHaveBeenCalled();
  expect(share).toHaveBeenCalledWith({ scene: 1 });
});

describe('sign-in by WeChat', () => {
  const stored = { installation_id: 'a', company_id: 1, siteuser_token: 'secret' };
  const created = {
    status: 'success',
    installation_store: stored,
    qstore_state: {},
    installation: { siteuser_id: 7 },
  };
  // Sign-in asks for the installation's detail first and creates the user second; the end of the
  // path decides which of the two answers is given.
  const fetch = (detail: object) =>
    jest
      .spyOn(Api, 'fetch')
      .mockImplementation(async (path) => ({ data: (path.endsWith('detail') ? detail : created) as never }));

  it('keeps the records of the server, and no secret in the log', async () => {
    fetch({ status: 'success' });
    jest.spyOn(wechat, 'authorize').mockResolvedValue({ code: 'one-time' });
    await expect(bridge.getAppUser()).resolves.toBe(created);
    expect(getInstallation()).toEqual(stored);
    // Both the token in the stored record and the one-time code pass through sign-in, so neither
    // may turn up in a logged argument.
    expect(JSON.stringify(jest.mocked(console.log).mock.calls)).not.toMatch(/secret|one-time/);
  });

  // A refusal passes on WeChat's reason, while a missing code has none and leaves the message
  // empty.
  it.each([
    ['refuses', () => Promise.reject(new Error('用户拒绝授权')), '用户拒绝授权'],
    ['gives no code', () => Promise.resolve({}), ''],
  ])('tells when WeChat %s', async (_, authorize, message) => {
    fetch({ status: 'success' });
    jest.spyOn(wechat, 'authorize').mockImplementation(authorize);
    await expect(bridge.getAppUser()).resolves.toEqual({ status: 'error', message });
  });

  it('does not ask WeChat when the server refuses', async () => {
    const refusal = { status: 'error', message: 'no' };
    fetch(refusal);
    const authorize = jest.spyOn(wechat, 'authorize');
    await expect(bridge.getAppUser()).resolves.toBe(refusal);
    expect(authorize).not.toHaveBeenCalled();
  });
});

it('touches the Wi-Fi only with permission', async () => {
  // An empty answer holds no "granted" for the location permission, which counts as a refusal.
  const permission = jest.spyOn(androidPermissions, 'request').mockResolvedValue({});
  const currentSsid = jest.spyOn(wifi, 'currentSsid').mockResolvedValue('我的家');
  await expect(bridge.wifiGetCurrentWifiSSID()).resolves.toEqual({
    status: 'error',
    message: 'no_permission',
  });
  expect(currentSsid).not.toHaveBeenCalled();
  permission.mockResolvedValue({ 'android.permission.ACCESS_FINE_LOCATION': 'granted' });
  await expect(bridge.wifiGetCurrentWifiSSID()).resolves.toEqual({ status: 'success', SSID: '我的家' });
  // The permission still stands here, so this failure comes from the Wi-Fi call itself and becomes
  // a reply.
  currentSsid.mockRejectedValue(new Error('off'));
  await expect(bridge.wifiGetCurrentWifiSSID()).resolves.toEqual({ status: 'error', message: 'off' });
});
