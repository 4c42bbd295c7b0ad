import { type Device, type DeviceItem, type DeviceMember } from '../device';

export interface DeviceFunctions {
  'device.delete': unknown;
  'device.update': unknown;
  'device.user_get': { object: Device; device_member: DeviceMember };
  'device_conn.prepare_devices': unknown;
  'device_member.main_list': { deviceItems: DeviceItem[]; deviceMemberItems: DeviceMember[] };
}
