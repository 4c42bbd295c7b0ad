import {
  type DeviceData as DeviceRecord,
  type DeviceMemberData as MembershipRecord,
  type DeviceModel as ModelRecord,
  type FeedConfig,
} from '#/records';

import { collection, type Row } from '../collection';

export type Device = Row<DeviceData, DeviceSecrets>;
export type DeviceData = { device_model_uuid: string } & Omit<
  DeviceRecord,
  'device_model_uuid__toone' | 'push_url_1080' | 'words' | 'feed_type' | `_${string}`
>;
interface DeviceSecrets {
  /** The one feeding configuration, which every membership of the device shows. */
  feed_config: FeedConfig;
  /** China day on which automatic feeding is paused, or empty. */
  paused_day: string;
}

/** An ended membership stays, inactive: a member who binds the device again gets it back. */
export type DeviceMember = Row<DeviceMemberData, DeviceMemberSecrets>;
export type DeviceMemberData = { default_share: '2' | '3'; wifi_ssid: string } & Required<
  Pick<
    MembershipRecord,
    | 'device_uuid'
    | 'device_id'
    | 'member_uuid'
    | 'siteuser_id'
    | 'auth'
    | 'parent_device_member_uuid'
    | 'token'
    | 'dryer_config'
  >
>;
interface DeviceMemberSecrets {
  /** Whether the feeder has been on their network: it tells so itself. */
  wifi_known: boolean;
  /** Opens the live picture, while the membership lasts. */
  stream_key: string;
  /** Desiccant days as last written, and the China day of that. */
  dryer: { days: number; day: string };
}

export type DeviceModel = Row<ModelRecord['data']>;

export const devices = collection<Device>('device');
export const deviceMembers = collection<DeviceMember>('device_member');
export const deviceModels = collection<DeviceModel>('device_model');

/** Whether a member's list shows the device: one whose set-up was broken off keeps its binding, and is shown nowhere. */
export const isListed = (membership: DeviceMember): boolean =>
  membership.is_active && membership.data.wifi_ssid !== '';

/** Whether it has also come home. Nothing is sold for one that never did. */
export const isAtHome = (membership: DeviceMember | undefined): boolean =>
  !!membership?.hidden.wifi_known && isListed(membership);
