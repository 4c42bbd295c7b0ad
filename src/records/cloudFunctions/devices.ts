import {
  type Device,
  type DeviceItem,
  type DeviceMember,
  type DeviceMemberData,
  type LiveReport,
} from '../device';
import { type Call } from './call';
import { type ListArguments } from './list';

export interface DeviceFunctions {
  /** By its owner. Others end their membership with `device_member.delete`. */
  'device.delete': Call<{ id: number; as_admin?: boolean }>;
  'device.update': Call<{ id: number; formData: { name: string }; as_admin?: boolean }>;
  'device.user_get': Call<{ uuid: string }, { object: Device; device_member: DeviceMember | null }>;
  /** Sets up the demo device. */
  'device_conn.prepare_devices': Call;
  /** Page "1" lists the member's devices, page "2" reports of the one with this `uuid`. */
  'device_member.main_list': Call<
    Partial<ListArguments<DeviceMemberData & Network>> & {
      page: '1' | '2';
      uuid?: string;
      get_alive: true;
      /** Leaves out what has any of these values. */
      exclude?: { data__wifi_ssid: ''; data__wifi_pwd: '' };
    },
    { deviceItems: DeviceItem[]; deviceMemberItems: DeviceMember[] } & Partial<LiveReport>
  >;
  'device_member.update': Call<{
    id: number;
    formData: Partial<Network & Pick<DeviceMemberData, 'dryer_config' | 'dryer_days' | 'feed_config'>>;
  }>;
  /** Whether the feeder speaks when its camera is switched: 1 for yes, 2 for no. */
  'mqtt.send_camera_set': Call<{ status: 1 | 2; device_member_uuid: string }>;
  /** Sets the scale under the bowl to 0. */
  'mqtt.send_trim': Call<{ device_member_uuid: string }>;
}

/** The Wi-Fi on which a device is. */
type Network = { wifi_ssid: string; wifi_pwd: string };
