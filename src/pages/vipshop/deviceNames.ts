import { type DeviceMember } from '#/records';
import { currentDevice } from '#/runtime/devices';

type Membership = { data: Pick<DeviceMember['data'], 'device_uuid' | 'device_id'> };

/** What people call these devices, as the home page knows it. Where two have one name, their numbers tell them apart. */
export function deviceNames(members: readonly Membership[], t: (text: string) => string): string[] {
  const names = members.map(({ data: { device_uuid, device_id } }) =>
    t(currentDevice(device_uuid)?.device.data.name || (device_id ?? '')),
  );
  return names.map((name, index) =>
    names.indexOf(name) === names.lastIndexOf(name) ? name : [name, members[index]!.data.device_id].join(' '),
  );
}
