import { Refusal, refusals, type SignedIn } from '../base/registry';
import {
  chinaDay,
  DAY,
  type Device,
  type DeviceMember,
  deviceMembers,
  devices,
  type Member,
  members,
  momentOf,
} from '../records';

/** The present memberships of a device, its owner's first. */
export const membershipsOf = (device: Device): DeviceMember[] =>
  deviceMembers
    .all((it) => it.is_active && it.data.device_uuid === device.uuid)
    .sort((one, other) => Number(one.data.auth) - Number(other.data.auth) || one.id - other.id);

export const ownMembership = (member: Member, device: Device): DeviceMember | undefined =>
  membershipsOf(device).find((it) => it.data.member_uuid === member.uuid);

export const membersOf = (device: Device): Member[] =>
  membershipsOf(device).flatMap((it) => members.get(it.data.member_uuid) ?? []);

/** What a member may do with a device: look at it, steer it, or decide who else may. */
const ROLES = { watch: ['1', '2', '3'], control: ['1', '2'], own: ['1'] } as const;

/** The caller's own membership of the device, which alone tells what they may do; refuses when it is not enough. */
export function allow(
  caller: SignedIn,
  device: Device | undefined,
  right: keyof typeof ROLES,
): { device: Device; membership: DeviceMember } {
  if (!device) throw new Refusal('设备不存在');
  const membership = ownMembership(caller.member, device);
  const roles: readonly string[] = ROLES[right];
  if (!membership || !roles.includes(membership.data.auth)) throw new Refusal(refusals.forbidden);
  return { device, membership };
}

/** Pages name a device by any membership of it: their own, the owner's. */
export const deviceOfMembership = (uuid: string): Device | undefined =>
  devices.get(deviceMembers.get(uuid)?.data.device_uuid);

/** The membership of this id, unless it has ended. */
export function presentMembership(id: number): DeviceMember {
  const membership = deviceMembers.byId(id);
  if (!membership?.is_active) throw new Refusal(refusals.missing);
  return membership;
}

/** Days that the desiccant has left, by what the member last wrote; below 0 when it is overdue. */
export const dryerDays = ({ hidden: { dryer } }: DeviceMember): number =>
  dryer.days - (momentOf(chinaDay()) - momentOf(dryer.day)) / DAY;
