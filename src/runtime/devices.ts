import { settings } from '#/config/settings';
import { asyncStore } from '#/platform/asyncStore';
import { type Device, type DeviceMember } from '#/records';
import { GLOBAL_LOCALS } from '#/services/stored';

import { type OperationReply } from './appObject';
import { type PageContext } from './context';
import { pageActions } from './pageActions';

/** One device, and the user's own membership of it. */
export interface DeviceRecords {
  device: Device;
  device_member: DeviceMember;
}

const NOT_FOUND = '当前设备数据加载错误';

/** Uuid of the device that a page was opened for. */
export const deviceUuidOf = ({ query }: { query: PageContext['query'] }) =>
  query.uuid || settings.developmentDeviceUuid;

/** The page's device from the server; nothing when there is none to show, and then the user has been told why. */
export async function loadDevice<S>(context: PageContext<S>): Promise<DeviceRecords | null> {
  const { alert, reportRefusal, request } = pageActions(context);
  const uuid = deviceUuidOf(context);
  if (!uuid) {
    void alert('提示', NOT_FOUND);
    return null;
  }
  const reply = await request<OperationReply & { object: Device; device_member: DeviceMember }>(
    'device.user_get',
    { uuid },
  );
  if (reportRefusal(reply)) return null;
  return { device: reply.object, device_member: reply.device_member };
}

const ALL_MEMBERSHIPS = 'allDeviceMember';

/** The home page leaves its list here, so that a device page can show its device at once. */
export function publishDeviceMembers(members: DeviceMember[] | null): void {
  GLOBAL_LOCALS[ALL_MEMBERSHIPS] = members;
}

/** A device as the home page last loaded it. */
export function currentDevice(uuid: string | undefined): DeviceRecords | null {
  const members = GLOBAL_LOCALS[ALL_MEMBERSHIPS] as DeviceMember[] | null | undefined;
  const device_member = members?.find((member) => member.data.device_uuid === uuid);
  const device = device_member?.data.device_uuid__toone;
  return device ? { device, device_member } : null;
}

/** A membership for places that others can read, such as page links: without the token for talking through the device. */
export function withoutToken(member: DeviceMember): DeviceMember {
  const { token: _, ...data } = member.data;
  return { ...member, data };
}

/** Which page passes its records on: the settings of a device, or its timed plan. */
export type Handover = 'device_setting' | 'timer_index';

const localKeys = (from: Handover, uuid: string) => ({
  device: `app-${from}-device-${uuid}`,
  device_member: `app-${from}-current-device_member`,
});

/** Leaves a page's records for the page that it opens. While the app runs, both then hold the very same records. */
export async function handOver(from: Handover, { device, device_member }: DeviceRecords): Promise<void> {
  const keys = localKeys(from, device.uuid);
  GLOBAL_LOCALS[keys.device] = device;
  GLOBAL_LOCALS[keys.device_member] = device_member;
  await Promise.all([
    asyncStore.setItem(`${from}/device`, JSON.stringify(device)),
    asyncStore.setItem(`${from}/device_member`, JSON.stringify(withoutToken(device_member))),
  ]);
}

async function readStored<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse((await asyncStore.getItem(key)) ?? 'null') as T | null;
  } catch {
    return null;
  }
}

/** The records that were left for this device, also after a restart; never those of another one. */
export async function takeOver(from: Handover, uuid: string | undefined): Promise<DeviceRecords | null> {
  if (!uuid) return null;
  const keys = localKeys(from, uuid);
  const device =
    (GLOBAL_LOCALS[keys.device] as Device | undefined) ?? (await readStored<Device>(`${from}/device`));
  const local = GLOBAL_LOCALS[keys.device_member] as DeviceMember | undefined;
  const device_member =
    local?.data.device_uuid === uuid ? local : await readStored<DeviceMember>(`${from}/device_member`);
  return device?.uuid === uuid && device_member?.data.device_uuid === uuid ? { device, device_member } : null;
}
