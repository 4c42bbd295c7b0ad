import { cloudFunctions, fakeServer } from './fakeServer';

/**
 * A server with device "d1" and the user's membership "m1" of it; the other functions answer as given. Only the live report
 * tells whether the device is online.
 */
export const serveDevice = (
  { device = {}, member = {} }: { device?: object; member?: object },
  functions: Parameters<typeof cloudFunctions>[0],
) =>
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({
        object: { id: 3, uuid: 'd1', data: { ...device, _isAlive: undefined } },
        device_member: { id: 4, uuid: 'm1', data: { device_uuid: 'd1', member_uuid: 'u1', ...member } },
      }),
      'device_member.main_list': () => ({ device: { id: 3, uuid: 'd1', data: device } }),
      ...functions,
    }),
  );
