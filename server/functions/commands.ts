import { Refusal, type SignedIn } from '../base/registry';
import { type Device, type DeviceMember } from '../records';
import { feederOf, type FeederRow } from '../feeder/feeders';
import { allow } from '../feeder/memberships';

function hearing(device: Device): FeederRow {
  const feeder = feederOf(device);
  if (feeder?.data.offlineSince !== null) throw new Refusal('设备已离线');
  return feeder;
}

/** What a feeder feeds by is changed only while it hears of it: it would go on as before, and nobody would know. */
export function instructed(caller: SignedIn, named: Device | undefined): Device {
  const { device } = allow(caller, named, 'control');
  hearing(device);
  return device;
}

/** A command needs a feeder that hears it. */
export function commanded(
  caller: SignedIn,
  named: Device | undefined,
  right: 'watch' | 'control' = 'control',
): { device: Device; membership: DeviceMember; feeder: FeederRow } {
  const { device, membership } = allow(caller, named, right);
  if (device.data.device_type === 'virtual') throw new Refusal('虚拟体验暂不支持该功能');
  if (feederOf(device)?.data.update) throw new Refusal('设备升级中，请稍后');
  return { device, membership, feeder: hearing(device) };
}

/** The same for a command that needs the camera. */
export function seeing(...command: Parameters<typeof commanded>): ReturnType<typeof commanded> {
  const heard = commanded(...command);
  if (heard.feeder.data.privacy) throw new Refusal('隐私模式已开启');
  return heard;
}
