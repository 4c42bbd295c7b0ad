import { type Device, type DeviceMember, type DeviceModel } from '../device';
import { type Call } from './call';
import { type List } from './list';

export interface OnboardingFunctions {
  /** Makes the device with this id the member's own. */
  'device.get_create': Call<{ device_id: string }, { device: Device; device_member: DeviceMember }>;
  /** Tells the maker how it goes. */
  'device.get_log_wifi': Call<{ data: Record<string, unknown> }>;
  'device_model.list': List<DeviceModel>;
  /** Asks for an event "test_ws". */
  'test_device.test_ws': Call;
}
