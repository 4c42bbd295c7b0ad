/*
 * Follows one phone through `setupAliyunPush` with the push platform mocked: two calls at once, a
 * repeat, and a call after the installation has changed. The connection is made once, while the
 * server is told once for each installation.
 */
import { push } from '#/platform/push';
import { fakeServer } from '#/test/fakeServer';

import { setupAliyunPush } from './push';
import { getReleaseInfo, setInstallation } from './stored';

test('the phone registers for push once, then asks for the permission', async () => {
  setInstallation({ installation_id: 'phone-1', company_id: 2001 });
  const requests = fakeServer({ '/qapi/zolapp/register_push': () => ({ body: { status: 'error' } }) });
  const init = jest.spyOn(push, 'init').mockResolvedValue({ code: '10000' });
  jest.spyOn(push, 'deviceId').mockResolvedValue('device-1');
  jest.spyOn(push, 'initThirdPush').mockResolvedValue({});
  jest.spyOn(push.permission, 'status').mockResolvedValue({ status: 'denied' });
  // `setupAliyunPush` does not wait for the registration, so the permission request, its last
  // step, signals that it is through.
  const asked = new Promise<void>((resolve) => {
    jest.spyOn(push.permission, 'request').mockImplementation(async () => {
      resolve();
      return { status: 'granted' };
    });
  });

  await Promise.all([setupAliyunPush(), setupAliyunPush()]);
  await asked;
  await setupAliyunPush();

  expect(init).toHaveBeenCalledTimes(1);
  // One request from three calls. Its error reply did not keep the permission from being asked
  // for.
  expect(requests.map(({ kwargs }) => kwargs)).toEqual([{ aliyun_deviceid: 'device-1' }]);
  expect(getReleaseInfo().aliyunDeviceID).toBe('device-1');

  // Signing out without the server makes the phone another installation.
  setInstallation({ installation_id: 'phone-2', company_id: 2001 });
  await setupAliyunPush();
  // The second registration runs unawaited; a timer turn lets its pending steps reach the fake
  // server.
  await new Promise((resolve) => setTimeout(resolve));
  expect(init).toHaveBeenCalledTimes(1);
  expect(requests).toHaveLength(2);
});
