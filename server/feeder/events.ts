import { push } from '../base/socket';
import { type Device } from '../records';
import { membersOf } from './memberships';

/** Tells every member of the device, or those who just were. */
export function announce(
  device: Device,
  event: { type: string; [field: string]: unknown },
  to = membersOf(device),
): void {
  for (const member of to) push(member, { ...event, device_id: device.data.device_id });
}

export const announceChange = (device: Device, action: 'create' | 'update' = 'update'): void =>
  announce(device, { type: 'deviceMemberUpdate', action });
