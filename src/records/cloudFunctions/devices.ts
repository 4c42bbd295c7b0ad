import { type Device, type DeviceItem, type DeviceMember, type LiveReport } from '../device';

export interface DeviceFunctions {
  'device.delete': unknown;
  'device.update': unknown;
  'device.user_get': { object: Device; device_member: DeviceMember | null };
  'device_conn.prepare_devices': unknown;
  /** Page "1" lists the member's devices, page "2" reports of one. */
  'device_member.main_list': {
    deviceItems: DeviceItem[];
    deviceMemberItems: DeviceMember[];
  } & Partial<LiveReport>;
  'device_member.update': unknown;
  'mqtt.send_camera_set': unknown;
  'mqtt.send_trim': unknown;
}
