/** What app and feeder say to each other: every argument that names a membership names its device. */
import { type Device, type DeviceMember } from '../records';
import { feederOf, type FeederRow } from '../feeder/feeders';
import { allow, deviceOfMembership } from '../feeder/memberships';
import { Refusal, type SignedIn } from './registry';

/** A command needs a feeder that hears it. */
export function commanded(
  caller: SignedIn,
  membershipUuid: string,
  right: 'watch' | 'control' = 'control',
): { device: Device; membership: DeviceMember; feeder: FeederRow } {
  const { device, membership } = allow(caller, deviceOfMembership(membershipUuid), right);
  if (device.data.device_type === 'virtual') throw new Refusal('虚拟体验暂不支持该功能');
  const feeder = feederOf(device);
  if (feeder?.data.update) throw new Refusal('设备升级中，请稍后');
  if (feeder?.data.offlineSince !== null) throw new Refusal('设备已离线');
  return { device, membership, feeder };
}

/** The same for a command that needs the camera. */
export function seeing(...[caller, membershipUuid, right]: Parameters<typeof commanded>) {
  const commandedFeeder = commanded(caller, membershipUuid, right);
  if (commandedFeeder.feeder.data.privacy) throw new Refusal('隐私模式已开启');
  return commandedFeeder;
}
