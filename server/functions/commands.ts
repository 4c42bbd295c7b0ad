/** What app and feeder say to each other: every argument that names a membership names its device. */
import { type Device } from '../records';
import { feederOf, type FeederRow } from '../feeder/feeders';
import { allow, deviceOfMembership } from '../feeder/memberships';
import { Refusal, type SignedIn } from './registry';

/** A command needs a feeder that hears it. */
export function commanded(caller: SignedIn, membershipUuid: string): { device: Device; feeder: FeederRow } {
  const { device } = allow(caller, deviceOfMembership(membershipUuid), 'control');
  if (device.data.device_type === 'virtual') throw new Refusal('虚拟体验暂不支持该功能');
  const feeder = feederOf(device);
  if (feeder?.data.offlineSince !== null) throw new Refusal('设备已离线');
  return { device, feeder };
}
