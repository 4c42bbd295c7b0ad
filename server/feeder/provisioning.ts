/** How a feeder gets its home network: from a phone over Bluetooth, or from one on the feeder's own hotspot. */
import { FEEDER_HOTSPOT } from '#/records';

import { isRecord } from '../base/registry';
import { serverSettings } from '../base/settings';
import { creditActivation } from '../partners/earnings';
import { chinaTime, type Device, deviceMembers, devices, store } from '../records';
import { setNetwork } from './binding';
import { keepFirstPicture } from './camera/stills';
import { announceChange } from './events';
import { feeders, settingsOf } from './feeders';
import { touch } from './keeper';
import { instruct } from './model';

/** Two access points of one home, and another network. */
const networks = () =>
  ['我的家', '我的家', 'Guest'].map((ssid) => ({ ssid, password: serverSettings.demoPassword }));

const JOINING = { shortest: 2000, longest: 5000 };

const hotspotOf = (deviceId: string) => `${FEEDER_HOTSPOT}${deviceId.slice(3)}`;

/** Those that wait for a network, within a phone's reach. */
const waiting = () =>
  feeders.all(({ data }) => data.network === null && data.hasPower && data.radio !== 'away');

const FIELDS = ['wifiSsid', 'wifiPwd', 'deviceID', 'mobileUuid', 'serviceUrls', 'userId'] as const;
type Request = Record<(typeof FIELDS)[number], string>;

const readRequest = (value: unknown): Request | null =>
  isRecord(value) && FIELDS.every((field) => typeof value[field] === 'string') ? (value as Request) : null;

/** A feeder that can't use what it was told says nothing: it just never comes online. */
function tryNetwork(device: Device, request: Request): void {
  const { wifiSsid, wifiPwd, deviceID, mobileUuid, serviceUrls, userId } = request;
  const row = feeders.get(device.uuid);
  const membership = deviceMembers.get(mobileUuid);
  const isRight =
    deviceID === device.data.device_id &&
    networks().some(({ ssid, password }) => ssid === wifiSsid && password === wifiPwd) &&
    /^(?!null:)[^:/\s]+:1883$/.test(serviceUrls);
  const isIts = membership?.is_active && membership.data.device_uuid === device.uuid;
  if (!row || !isRight || !isIts || `${membership.data.siteuser_id}` !== userId) return;

  const now = chinaTime();
  store.transaction(() => {
    setNetwork(membership, wifiSsid);
    // It has come home, whoever of the family carried it there.
    const owner = deviceMembers.get(device.data.device_member_uuid);
    if (owner && !owner.hidden.wifi_known) setNetwork(owner, owner.data.wifi_ssid || undefined);
    if (!device.data.active_date) devices.update(device, { created: now, data: { active_date: now } });
    creditActivation(device);
  });
  touch(row, (feeder) => {
    feeder.network = wifiSsid;
    instruct(feeder, settingsOf(device));
  });
  announceChange(device, 'create');
  keepFirstPicture(device).catch((error: unknown) => console.error('first picture', error));
}

function joinSoon(deviceUuid: string, request: Request): void {
  const delay = JOINING.shortest + Math.random() * (JOINING.longest - JOINING.shortest);
  setTimeout(() => {
    const device = devices.get(deviceUuid);
    try {
      if (device) tryNetwork(device, request);
    } catch (error) {
      console.error(`[feeder ${request.deviceID}]`, error);
    }
  }, delay).unref();
}

/** Pieces of a message that is still to be completed, by feeder. */
const pieces = new Map<string, Buffer>();

function readJson(bytes: Buffer): unknown {
  try {
    return JSON.parse(bytes.toString());
  } catch {
    return undefined;
  }
}

/** What feeders without a network do over Bluetooth and on their own hotspots. */
export interface FeederRadio {
  nearby(): { deviceId: string; hotspot: string }[];
  /** Home networks that phones and feeders can join. */
  networks(): { ssid: string; password: string }[];
  /** Takes a whole message or a piece, and returns what the feeder notifies; null when it stays silent. */
  write(deviceId: string, bytes: Uint8Array): Uint8Array | null | void;
  /** The request of a phone on its hotspot; null when it stays silent. */
  configure(hotspot: string, request: unknown): { code: 0 | 1 } | null;
}

export const feederRadio: FeederRadio = {
  nearby: () => waiting().map(({ data }) => ({ deviceId: data.id, hotspot: hotspotOf(data.id) })),
  networks,

  write(deviceId, bytes) {
    const row = waiting().find(({ data }) => data.id === deviceId);
    if (!row || row.data.radio === 'refusing') throw new RangeError(`${deviceId} takes nothing.`);
    if (row.data.radio === 'silent') return null;
    // What begins like a message is a new one, whatever became of the last.
    const isFirst = Buffer.from(bytes).toString().startsWith('{"action"');
    const before = isFirst ? undefined : pieces.get(deviceId);
    const received = Buffer.concat([before ?? Buffer.alloc(0), bytes]);
    const message = readJson(received);
    if (message === undefined) {
      pieces.set(deviceId, received);
      return;
    }
    pieces.delete(deviceId);
    const request =
      isRecord(message) && message.action === 'wifiNetworkConfigure' && readRequest(message.data);
    if (request) joinSoon(row.uuid, request);
  },

  configure(hotspot, value) {
    const row = waiting().find(({ data }) => hotspotOf(data.id) === hotspot);
    if (row?.data.radio === 'silent') return null;
    const request = readRequest(value);
    if (!row || row.data.radio === 'refusing' || request?.deviceID !== row.data.id) return { code: 0 };
    joinSoon(row.uuid, request);
    return { code: 1 };
  },
};
