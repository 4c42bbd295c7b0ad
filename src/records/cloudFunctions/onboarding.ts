import { type Device, type DeviceMember, type DeviceModel } from '../device';
import { type Listed } from './reply';

export interface OnboardingFunctions {
  'device.get_create': { device: Device; device_member: DeviceMember };
  'device.get_log_wifi': unknown;
  'device_conn.get_stream_log': unknown;
  'device_model.list': Listed<DeviceModel>;
  'test_device.test_ws': unknown;
}
