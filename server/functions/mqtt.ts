/** Commands to a feeder, and its plan. Every argument that names a membership names its device. */
import { type Device, devices } from '../records';
import { announceChange, feederOf, type FeederRow, settingsChanged, touch } from '../feeder/keeper';
import { allow, deviceOfMembership } from '../feeder/memberships';
import { dispense } from '../feeder/model';
import { readFeedConfig } from '../feeder/plan';
import { forMembers, group, oneOf, record, Refusal, type SignedIn, text, whole } from './registry';

const MOST_GRAMS = 100;

/** A command needs a feeder that hears it. */
function commanded(caller: SignedIn, membershipUuid: string): { device: Device; feeder: FeederRow } {
  const { device } = allow(caller, deviceOfMembership(membershipUuid), 'control');
  if (device.data.device_type === 'virtual') throw new Refusal('虚拟体验暂不支持该功能');
  const feeder = feederOf(device);
  if (feeder?.data.offlineSince !== null) throw new Refusal('设备已离线');
  return { device, feeder };
}

/** One plan for each device, whoever of its members wrote it last. */
export function storeFeedConfig(device: Device, value: unknown): void {
  const config = readFeedConfig(value);
  if (!config) throw new Refusal('喂食计划格式错误');
  devices.update(device, { hidden: { feed_config: config } });
  settingsChanged(device);
}

export const mqtt = group({
  send_feed_config: forMembers(
    { data: record, device_member_uuid: text },
    ({ data, device_member_uuid }, caller) => {
      const { device } = allow(caller, deviceOfMembership(device_member_uuid), 'control');
      storeFeedConfig(device, data);
    },
  ),

  /** An empty store or a jam is no refusal: the feeder tells of it. */
  send_app_feed: forMembers(
    { weight: whole(1, MOST_GRAMS), device_member_uuid: text },
    ({ weight, device_member_uuid }, caller) => {
      const { feeder } = commanded(caller, device_member_uuid);
      touch(feeder, (it) => dispense(it, '2', weight));
    },
  ),

  set_operate_device_camera: forMembers(
    { switchStatus: oneOf('on', 'off'), device_member_uuid: text },
    ({ switchStatus, device_member_uuid }, caller) => {
      const { device, feeder } = commanded(caller, device_member_uuid);
      touch(feeder, (it) => {
        it.privacy = switchStatus === 'on';
      });
      announceChange(device);
    },
  ),
});
