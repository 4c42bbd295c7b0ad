import { type FeedConfig } from '#/records';

import { type Row } from './store';

/**
 * The records as they are kept. What can be worked out is not kept: joined records, sums, days left, whether
 * something is online. Those fields are added for each answer.
 */

/** One installed app, and who is signed in on it. Its `uuid` is no secret and proves nothing. */
export type Installation = Row<InstallationData, InstallationSecrets>;
export interface InstallationData {
  siteuser_id: number | null;
  release_id: number | null;
  system_info: object | null;
  aliyun_deviceid: string | null;
}
export interface InstallationSecrets {
  /** Digest of the present login token; null while nobody is signed in. */
  token: string | null;
  /** Tokens before it, which go on counting for a while. */
  replaced: readonly { token: string; until: number }[];
  /** WeChat user who authorised here and waits for an account. */
  appuser: { uuid: string; until: number } | null;
  /** Mobile numbers proved by a code here, each for one use. */
  confirmed: { mobile: string; until: number }[];
}

/** Who signs in. */
export type Siteuser = Row<{ mobile: string | null }, SiteuserSecrets>;
export interface SiteuserSecrets {
  username: string | null;
  /** Salted hash. */
  password: string | null;
  /** False for the password that the server made for an account without a number. */
  password_chosen: boolean;
  /** Cents. */
  money: number;
}

/** The profile of a site user: one each. */
export type Member = Row<MemberData>;
export interface MemberData {
  siteuser_id: number;
  nickname: string;
  avatar: string;
  mobile_platform?: string;
  version?: string;
  virtual_play?: boolean;
  notify_setting?: object;
}

export type Appuser = Row<
  { nickname: string; headimgurl: string },
  { openid: string; siteuser_id: number | null }
>;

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
export interface DeviceSecrets {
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
export interface DeviceMemberSecrets {
  /** Whether a password of the home network ever came; the password itself is not kept. */
  wifi_known: boolean;
  /** Desiccant days as last written, and the China day of that. */
  dryer: { days: number; day: string };
}

export type DeviceModel = Row<{ name: string; code: string; image: string }>;

export type Version = Row<
  {
    type: 'OTA' | 'APP';
    ota_type?: 'main' | 'mcu';
    code: string;
    order: number;
    summary: string;
    file_path: string;
    mcu_file_path?: string;
  },
  { repeat_tip?: boolean }
>;

/** Food that fell, by what made it fall: button, app, plan, buffet. */
export type FoodReport = Row<{
  device_uuid: string;
  device_member_uuid: string;
  type: '1' | '2' | '3' | '4';
  weight: number;
  start_time: string;
  end_time: string;
}>;

/** One visit of a pet to the bowl. */
export type Eating = Row<{
  device_uuid: string;
  device_member_uuid: string;
  weight: number;
  start_time: string;
  end_time: string;
  pet_uuid: string;
  video_uuid: string;
}>;

export type Pet = Row<{
  member_uuid: string;
  /** Membership of the feeder that serves the pet. */
  device_member_uuid: string;
  name: string;
  image: string;
  type: 'cat' | 'dog';
  gender: '1' | '2' | '3' | '4';
  birthday: string;
  weight: number;
}>;

/** A message to one member: from the service, about an activity, or from a device. */
export type Message = Row<
  {
    type: '1' | '2' | '3';
    member_uuid: string;
    name: string;
    summary: string;
    description: string;
    image: string;
    is_read: boolean;
    device_uuid: string;
  },
  { inviter_device_member_uuid?: string }
>;

/** A file that somebody uploaded; `key` is where the picture host serves it. */
export type StoredFile = Row<{ key: string; name: string; size: number; mimeType: string }>;
