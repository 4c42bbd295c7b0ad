import { type FeedConfig, type FeedingMode } from './feedConfig';
import { type ServerRecord } from './record';

export type DeviceModel = ServerRecord<{ name: string; code: string; image: string }>;

/** The qualities of a picture, from the lowest on. */
export type StreamName = '720p' | '1080p' | '2560p';

export interface DeviceData {
  /** The feeder's own id, which also names it in events. */
  device_id: string;
  name: string;
  /** "virtual" is the demo device. */
  device_type: 'default' | 'virtual';
  device_model_uuid__toone?: { data: { name: string; code: string; image: string } } | null;
  /** The owner's membership; empty without an owner. */
  device_member_uuid: string;
  /** Main and MCU firmware, joined by "|". */
  version: string;
  create_date: string;
  active_date: string;
  push_url_1080: string;
  current_stream: StreamName;
  /** Stored key of the last camera picture; "blank.png" for none. */
  poster: string;
  /** The day's last event in a line. */
  words: string;
  privacy_state: 'on' | 'off';
  switch_notify_status: 'on' | 'off';
  /** "2": jammed. */
  motor_status: string;
  /** "2": low, "3": empty. */
  remain_food_status: string;
  /** "2": food piled up at the outlet. */
  food_sensor: string;
  /** "3": bowl taken out, "2" and "5": faulty. */
  plate_status: string;
  plate_food_weight: number;
  auto_feed_type: FeedingMode;
  /** "cat_food" while today's automatic feeding is paused. */
  feed_type: FeedingMode | 'cat_food';
  /** Only the home page's list and the live report tell. */
  _isAlive?: boolean;
  _lastAlive: string;
  /** New firmware is on its way into it. */
  _isUpdating?: boolean;
  /** Grams eaten, and times that food fell, today. */
  _eatWeight?: number;
  _foodCount?: number;
}
export type Device = ServerRecord<DeviceData>;

/** Whether its camera has anything to show: a covered one and a feeder without a network have not. */
export const canSee = ({ data }: Device): boolean =>
  data.device_type === 'default' && data._isAlive === true && data.privacy_state === 'off';

/** Whether automatic feeding rests until midnight. */
export const isPausedToday = ({ data }: Device): boolean => data.feed_type === 'cat_food';

/** "2027/01/01 09:05" for the moment at which a device was last online. */
export const offlineSince = (lastAlive: string) =>
  `${lastAlive.slice(0, 10).replaceAll('-', '/')} ${lastAlive.slice(11, 16)}`;

/** What events tell of a feeder. */
export interface FeederStatus {
  /** 2: jammed. */
  motorStatus: 1 | 2;
  plateFoodWeight: number;
  /** 2: low, 3: empty. */
  remainFoodStatus: 1 | 2 | 3;
  /** 2: food piled up at the outlet. */
  foodSensor: 1 | 2;
  /** 2: bowl faulty, 3: taken out. */
  plateStatus: 1 | 2 | 3;
  privacyMode: 0 | 1;
}

/** The field of a device's record that holds each of these. */
const statusFields = {
  motorStatus: ['motor_status', String],
  plateFoodWeight: ['plate_food_weight', Number],
  remainFoodStatus: ['remain_food_status', String],
  foodSensor: ['food_sensor', String],
  plateStatus: ['plate_status', String],
  privacyMode: ['privacy_state', (value) => (value === 1 ? 'on' : 'off')],
} as const satisfies Record<keyof FeederStatus, [keyof DeviceData, (value: unknown) => unknown]>;

/** What a status says, as a device's record holds it; an event may tell a part only. */
export const recordedStatus = (status: { [Name in keyof FeederStatus]?: unknown }) =>
  Object.fromEntries(
    Object.entries(statusFields).flatMap(([name, [field, read]]) => {
      const value = status[name as keyof FeederStatus];
      return value === undefined ? [] : [[field, read(value)]];
    }),
  ) as Partial<Pick<DeviceData, (typeof statusFields)[keyof FeederStatus][0]>>;

/** What the names of feeders' own Wi-Fi networks begin with. */
export const FEEDER_HOTSPOT = 'kr_';

/** Owner, sharer who may control, sharer who may only watch. */
export type DeviceRole = '1' | '2' | '3';

/** One member's membership of one device. */
export interface DeviceMemberData {
  device_uuid: string;
  device_id: string;
  member_uuid: string;
  siteuser_id?: number;
  nickname: string;
  auth: DeviceRole;
  parent_device_member_uuid: string;
  /** For talking through the device; only in one's own membership. */
  token?: string;
  /** Of the home network, where the server keeps it. */
  wifi_pwd?: string;
  feed_config: FeedConfig;
  dryer_days: number;
  dryer_config: '15' | '28';
  is_vip?: boolean;
  vip_type?: string;
  vip_expire?: string;
  /** Whether days of a lower plan wait for the end of this one. */
  vip_waiting?: boolean;
  /** The device itself, in the home page's list. */
  device_uuid__toone?: Device | null;
}
export type DeviceMember = ServerRecord<DeviceMemberData>;

/** The membership under which a device's statistics and videos stand: its owner's, also for those who share it. */
export const ownerMembership = ({ uuid, data }: DeviceMember) =>
  (data.auth !== '1' && data.parent_device_member_uuid) || uuid;

/** Another member's membership of a device, as those see it who share the device with them. */
export type Sharer = ServerRecord<
  Pick<
    DeviceMemberData,
    'device_uuid' | 'device_id' | 'member_uuid' | 'nickname' | 'auth' | 'parent_device_member_uuid'
  > & { member_uuid__toone: ServerRecord<{ nickname: string; avatar: string; mobile: string }> | null }
>;

/** A device as the home page lists it. */
export interface DeviceItem extends Device {
  _auth: DeviceRole;
  current_device_member: DeviceMember;
}

/** A device with what happened at it today, for the live page. */
export interface LiveReport {
  device: Device;
  device_member: DeviceMember;
  /** Every time that food fell: by the feeder's button, from the app, by the plan, from the buffet. */
  food_reports: ServerRecord<{ type: '1' | '2' | '3' | '4'; weight: number }>[];
  /** Sums of the meals, and of the food that fell. */
  aggs: { data: { type: 'eat' | 'food'; count: number; weight: number } }[];
}

/** What the server tells about a device while the app is connected. */
export interface DeviceEvent {
  type: string;
  device_id?: string;
  data?: Record<string, unknown>;
  /** Of a membership: "create", "update" or "delete". */
  action?: string;
  /** "push" when the live stream has just begun. */
  stream?: string;
  payload?: { clientid?: string; payload?: Record<string, unknown> };
}
