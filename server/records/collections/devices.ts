import { type FeedConfig } from '#/records';

import { collection, type Row } from '../collection';

export type Device = Row<DeviceData, DeviceSecrets>;
export interface DeviceData {
  device_id: string;
  name: string;
  device_type: 'default' | 'virtual';
  device_model_uuid: string;
  /** Membership of the owner; empty without one. */
  device_member_uuid: string;
  /** Main and MCU firmware, joined by "|". */
  version: string;
  create_date: string;
  active_date: string;
  current_stream: '720p' | '1080p' | '2560p';
  poster: string;
  privacy_state: 'on' | 'off';
  switch_notify_status: 'on' | 'off';
  motor_status: '1' | '2';
  remain_food_status: '1' | '2' | '3';
  food_sensor: '1' | '2';
  plate_status: '1' | '2' | '3' | '5';
  plate_food_weight: number;
  auto_feed_type: 'unset' | 'timer' | 'buffet' | 'manual';
}
interface DeviceSecrets {
  /** The one feeding configuration, which every membership of the device shows. */
  feed_config: FeedConfig;
  /** China day on which automatic feeding is paused, or empty. */
  paused_day: string;
}

/** An ended membership stays, inactive: a member who binds the device again gets it back. */
export type DeviceMember = Row<DeviceMemberData, DeviceMemberSecrets>;
export interface DeviceMemberData {
  device_uuid: string;
  device_id: string;
  member_uuid: string;
  siteuser_id: number;
  /** Owner, sharer who may control, sharer who may only watch. */
  auth: '1' | '2' | '3';
  parent_device_member_uuid: string;
  default_share: '2' | '3';
  token: string;
  wifi_ssid: string;
  dryer_config: '15' | '28';
}
interface DeviceMemberSecrets {
  /** Whether a password of the home network ever came; the password itself is not kept. */
  wifi_known: boolean;
  /** Opens the live picture, while the membership lasts. */
  stream_key: string;
  /** Desiccant days as last written, and the China day of that. */
  dryer: { days: number; day: string };
}

export type DeviceModel = Row<{ name: string; code: string; image: string }>;

export const devices = collection<Device>('device');
export const deviceMembers = collection<DeviceMember>('device_member');
export const deviceModels = collection<DeviceModel>('device_model');

/** Whether a member has the device at home: one whose set-up was broken off keeps its binding, and is shown nowhere. */
export const isAtHome = (membership: DeviceMember | undefined): boolean =>
  !!membership?.is_active && membership.data.wifi_ssid !== '' && membership.hidden.wifi_known;
