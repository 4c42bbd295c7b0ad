import { settings } from '#/config/settings';
import {
  type Device,
  type DeviceItem,
  type DeviceMember,
  type FeedConfig,
  type Refusal,
  type Reply,
} from '#/records';
import { GLOBAL_LOCALS } from '#/services/stored';

import { type PageContext } from './context';
import { pageActions } from './pageActions';
import { findRecord, leaveRecord } from './storedRecords';

/** One device, and the user's own membership of it. */
export interface DeviceRecords {
  device: Device;
  device_member: DeviceMember;
}

/** Uuid of the device that a page was opened for. */
export const deviceUuidOf = ({ query }: { query: PageContext['query'] }) =>
  query.uuid || settings.developmentDeviceUuid;

/** The page's device from the server, or why there is none. */
export async function askDevice<S>(
  context: PageContext<S>,
  uuid = deviceUuidOf(context),
): Promise<Reply<DeviceRecords>> {
  const reply = uuid && (await pageActions(context).request('device.user_get', { uuid }));
  if (reply && reply.status === 'error') return reply;
  // Whoever no longer shares a device has no membership of it.
  if (!reply || !reply.object || !reply.device_member)
    return { status: 'error', message: '当前设备数据加载错误' };
  return { device: reply.object, device_member: reply.device_member };
}

/** The same; when there is none, the user has been told why. */
export async function loadDevice<S>(
  context: PageContext<S>,
  uuid = deviceUuidOf(context),
): Promise<DeviceRecords | null> {
  const reply = await askDevice(context, uuid);
  return pageActions(context).reportRefusal(reply) ? null : reply;
}

/** A device with its day. Only this answer tells whether the device is online. */
export const askLiveReport = <S>(context: PageContext<S>, uuid = deviceUuidOf(context)) =>
  pageActions(context).request('device_member.main_list', { page: '2', uuid, get_alive: true });

/** Whether the list of the user's devices lacks this one, too: a single refusal may pass. */
export async function isGone<S>(context: PageContext<S>, uuid: string): Promise<boolean> {
  const list = await pageActions(context).request('device_member.main_list', {
    page: '1',
    limit: 100,
    offset: 0,
    get_alive: true,
  });
  return list.status !== 'error' && !list.deviceMemberItems.some(({ data }) => data.device_uuid === uuid);
}

export type FeedConfigCall = 'mqtt.send_feed_config' | 'device_member.update';

/**
 * Changes what a device does by itself. The configuration goes out whole, and others may have changed it since the page
 * loaded: so the change is made to what the server holds now. False when it was refused; the user has then been told why.
 * The maker's server expects some changes through the membership, or both ways.
 */
export async function changeFeedConfig<S>(
  context: PageContext<S>,
  deviceUuid: string,
  change: (config: FeedConfig) => Refusal | void,
  calls: FeedConfigCall[] = ['mqtt.send_feed_config'],
): Promise<boolean> {
  const { reportRefusal, request } = pageActions(context);
  const records = await loadDevice(context, deviceUuid);
  if (!records) return false;
  const { id, uuid, data } = records.device_member;
  const { feed_config } = data;
  if (reportRefusal(change(feed_config) ?? null)) return false;
  for (const call of calls) {
    const reply =
      call === 'device_member.update'
        ? await request(call, { id, formData: { feed_config } })
        : await request(call, { data: feed_config, device_member_uuid: uuid });
    if (reportRefusal(reply)) return false;
  }
  return true;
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

/**
 * The records for places that others can read, such as page links: without the keys to the device's voice and picture, and
 * to the home network.
 */
export function withoutKeys({ device, device_member }: DeviceRecords): DeviceRecords {
  const { token, wifi_pwd, device_uuid__toone, ...data } = device_member.data;
  // The home page's devices come with their membership.
  const { current_device_member, ...alone } = device as DeviceItem;
  return {
    device: { ...alone, data: { ...device.data, push_url_1080: '' } },
    device_member: { ...device_member, data },
  };
}

/** Which page passes its records on: the settings of a device, its timed plan, or the first page towards an assisted one. */
export type Handover = 'device_setting' | 'timer_index' | 'scient_feed';

const localKeys = (from: Handover, uuid: string) => ({
  device: `app-${from}-device-${uuid}`,
  device_member: `app-${from}-current-device_member`,
});

/** Leaves a page's records for the page that it opens. While the app runs, both then hold the very same records. */
export async function handOver(from: Handover, records: DeviceRecords): Promise<void> {
  const keys = localKeys(from, records.device.uuid);
  GLOBAL_LOCALS[keys.device] = records.device;
  GLOBAL_LOCALS[keys.device_member] = records.device_member;
  const { device, device_member } = withoutKeys(records);
  await Promise.all([
    leaveRecord(`${from}/device`, device),
    leaveRecord(`${from}/device_member`, device_member),
  ]);
}

/** The records that were left for this device, also after a restart; never those of another one. */
export async function takeOver(from: Handover, uuid: string | undefined): Promise<DeviceRecords | null> {
  if (!uuid) return null;
  const keys = localKeys(from, uuid);
  const device =
    (GLOBAL_LOCALS[keys.device] as Device | undefined) ?? (await findRecord<Device>(`${from}/device`));
  const local = GLOBAL_LOCALS[keys.device_member] as DeviceMember | undefined;
  const device_member =
    local?.data.device_uuid === uuid ? local : await findRecord<DeviceMember>(`${from}/device_member`);
  return device?.uuid === uuid && device_member?.data.device_uuid === uuid ? { device, device_member } : null;
}

/** The device whose records were left last. */
export const lastHandedOver = async (from: Handover) =>
  (await findRecord<DeviceMember>(`${from}/device_member`))?.data.device_uuid;
