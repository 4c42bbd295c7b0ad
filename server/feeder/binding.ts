/** How devices come to members, and how they part. */
import { randomBytes } from 'node:crypto';

import { NO_PICTURE } from '#/records';

import { Refusal } from '../base/registry';
import {
  chinaDay,
  chinaTime,
  type Device,
  type DeviceData,
  type DeviceMember,
  type DeviceMemberData,
  deviceMembers,
  deviceModels,
  devices,
  eatings,
  type Eating,
  foodReports,
  type FoodReport,
  type Member,
  messages,
  pets,
  store,
} from '../records';
import { forgetVideos } from '../videos';
import { announce } from './events';
import { newFeedConfig } from './feedConfig';
import { feederOf, feeders, settingsOf } from './feeders';
import { membershipsOf, membersOf, ownMembership } from './memberships';
import { clipsOf, forgetClips, giveSystemClips } from './sounds';

export const DEFAULT_DEVICE_NAME = 'Drowsel喂食器';

/** Ids of the demo devices begin so: nobody brings one home. */
export const DEMO = 'DEMO';

/** Stands for the home network in memberships whose member has no business to know it. */
const SOME_NETWORK = '已联网';

/** What a device has of its owner; the next one finds none of it. */
const unowned = {
  name: DEFAULT_DEVICE_NAME,
  device_member_uuid: '',
  poster: NO_PICTURE,
  privacy_state: 'off',
  switch_notify_status: 'off',
  auto_feed_type: 'unset',
} as const satisfies Partial<DeviceData>;

export function newDevice(deviceId: string, more: Partial<DeviceData> = {}): Device {
  const models = deviceModels.all();
  const model = models.find(({ data }) => deviceId.startsWith(data.code)) ?? models[0];
  return devices.create(
    {
      device_id: deviceId,
      device_type: 'default',
      device_model_uuid: model?.uuid ?? '',
      version: '',
      create_date: '1970-01-01T00:00:00.000',
      active_date: '',
      current_stream: '1080p',
      motor_status: '1',
      remain_food_status: '1',
      food_sensor: '1',
      plate_status: '1',
      plate_food_weight: 0,
      ...unowned,
      ...more,
    },
    { hidden: { feed_config: newFeedConfig(), paused_day: '' } },
  );
}

/**
 * Makes a member the owner or a sharer of a device. Who was one before gets the former membership back, under its
 * uuid. An owner's device is listed once its network is known.
 */
export function join(member: Member, device: Device, auth: DeviceMemberData['auth']): DeviceMember {
  const owner = deviceMembers.get(device.data.device_member_uuid);
  const network = auth === '1' ? '' : SOME_NETWORK;
  const data: DeviceMemberData = {
    device_uuid: device.uuid,
    device_id: device.data.device_id,
    member_uuid: member.uuid,
    siteuser_id: member.data.siteuser_id,
    auth,
    parent_device_member_uuid: auth === '1' ? '' : device.data.device_member_uuid,
    default_share: '2',
    token: auth === '3' ? '' : randomBytes(16).toString('hex'),
    wifi_ssid: network,
    dryer_config: owner?.data.dryer_config ?? '28',
  };
  const hidden = {
    wifi_known: network !== '',
    stream_key: randomBytes(16).toString('hex'),
    dryer: owner?.hidden.dryer ?? { days: 28, day: chinaDay() },
  };
  return store.transaction(() => {
    const former = deviceMembers.find(
      (it) => it.data.device_uuid === device.uuid && it.data.member_uuid === member.uuid,
    );
    const membership = former
      ? deviceMembers.update(former, { is_active: true, created: chinaTime(), data, hidden })
      : deviceMembers.create(data, { hidden });
    if (auth === '1') devices.update(device, { data: { device_member_uuid: membership.uuid } });
    if (!clipsOf(membership).length) giveSystemClips(membership);
    return membership;
  });
}

/** Notes that the device is on a network of its owner, which puts it into their list. */
export const setNetwork = (membership: DeviceMember, name = SOME_NETWORK): DeviceMember =>
  deviceMembers.update(membership, { data: { wifi_ssid: name }, hidden: { wifi_known: true } });

function end(membership: DeviceMember): void {
  const { device_uuid, member_uuid } = membership.data;
  for (const pet of pets.all(({ data }) => data.device_member_uuid === membership.uuid)) {
    pets.update(pet, { data: { device_member_uuid: '' } });
  }
  for (const message of messages.all(
    ({ data }) => data.type === '3' && data.member_uuid === member_uuid && data.device_uuid === device_uuid,
  )) {
    messages.remove(message);
  }
  forgetClips(membership);
  deviceMembers.update(membership, {
    is_active: false,
    data: { token: '', wifi_ssid: '' },
    hidden: { wifi_known: false },
  });
}

/**
 * Makes a member the owner of the feeder with this id, which the server may hear of for the first time. Who is a member
 * of it already stays what they are; an owner whose feeder never came home gives way, with everybody whom they let in.
 */
export function claim(member: Member, deviceId: string): { device: Device; membership: DeviceMember } {
  if (deviceId.startsWith(DEMO)) throw new Refusal('未输入正确设备ID');
  const device = devices.find(({ data }) => data.device_id === deviceId) ?? newDevice(deviceId);
  const own = ownMembership(member, device);
  if (own) return { device, membership: own };
  const owner = deviceMembers.get(device.data.device_member_uuid);
  if (owner) {
    // Where a sharer brought it home to an earlier server, the feeder alone tells so.
    if (owner.hidden.wifi_known || feederOf(device)?.data.network) throw new Refusal('设备已被其他用户绑定');
    release(device);
  }
  return { device, membership: join(member, device, '1') };
}

/** Ends a share. */
export function leave(membership: DeviceMember, device: Device): void {
  const everybody = membersOf(device);
  end(membership);
  announce(device, { type: 'deviceMemberUpdate', action: 'delete' }, everybody);
}

/** The feeder stands there as if it came from its box; the demo device was never anywhere. */
function forget(device: Device): void {
  const row = feederOf(device);
  if (!row) return;
  if (device.data.device_type === 'virtual') return feeders.remove(row);
  const settings = settingsOf(device);
  feeders.update(row, {
    data: { network: null, offlineSince: Date.now(), privacy: false, update: null, settings },
    hidden: { untold: [], alerts: [], habits: undefined },
  });
}

/** Takes a device from its owner and everybody who shares it. The record stays: it may be in an agency's stock. */
export function release(device: Device): void {
  const everybody = membersOf(device);
  membershipsOf(device).forEach(end);
  const isIts = ({ data }: FoodReport | Eating) => data.device_uuid === device.uuid;
  for (const row of foodReports.all(isIts)) foodReports.remove(row);
  for (const row of eatings.all(isIts)) eatings.remove(row);
  forgetVideos(device);
  devices.update(device, { data: unowned, hidden: { feed_config: newFeedConfig(), paused_day: '' } });
  forget(device);
  announce(device, { type: 'deviceMemberUpdate', action: 'delete' }, everybody);
}
