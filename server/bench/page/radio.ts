/*
 * Plays a phone's wireless side from one shared snapshot of the feeders and networks in reach. The
 * hear method replaces the snapshot, and scans, joins and reach checks are answered from it; only
 * a Bluetooth write goes on to the server. Requests enter through serve, which picks the handler
 * by kind and turns whatever it throws into a rejection. The settings are read afresh at each
 * call, and a change of network goes out through the join callback.
 */
import { type Request, type RequestKind, type Requests } from '#/platform/bench.protocol';
import { type Characteristic } from '#/platform/types';
import { FEEDER_HOTSPOT } from '#/records/device';

import { type PhoneSettings } from '../actions';
import { type RadioView, type Written } from '../radio';
import { call } from './server';

/** What every feeder offers over Bluetooth. */
const service = '0000ffe0-0000-1000-8000-00805f9b34fb';
const characteristics: Characteristic[] = [
  { service, id: '0000ffe1-0000-1000-8000-00805f9b34fb', canWrite: true, canNotify: false },
  { service, id: '0000ffe2-0000-1000-8000-00805f9b34fb', canWrite: false, canNotify: true },
];

const isHotspot = (ssid: string) => ssid.startsWith(FEEDER_HOTSPOT);

/** The phone's Wi-Fi and Bluetooth, with all that they find around them. */
export function createRadio(settings: Readonly<PhoneSettings>, join: (ssid: string) => void) {
  let around: RadioView = { feeders: [], networks: [] };

  /** A name for each access point: some homes have several of one name. */
  const heard = () => [
    ...around.networks.map(({ ssid }) => ssid),
    ...around.feeders.map(({ hotspot }) => hotspot),
  ];
  // The set keeps the order of first hearing, networks before hotspots, and hear relies on that
  // when it takes the first name as home.
  const ssids = () => [...new Set(heard())];

  function checkBluetooth(): void {
    if (!settings.bluetooth) throw new Error('蓝牙未开启');
  }

  const parts: {
    [Kind in RequestKind]: (
      values: Requests[Kind]['values'],
    ) => Requests[Kind]['result'] | Promise<Requests[Kind]['result']>;
  } = {
    'wifi-scan': () => heard().map((SSID, index) => ({ SSID, level: -40 - 8 * index })),
    'wifi-join'({ ssid, password }) {
      // A listed network needs its exact password, and the first of several with one name decides.
      // A feeder's hotspot that is not among the networks is joined with any password, and a name
      // heard nowhere fails with the same error as a wrong password.
      const network = around.networks.find((candidate) => candidate.ssid === ssid);
      if (network ? network.password !== password : !ssids().includes(ssid)) {
        throw new Error('authenticationErrorOccurred');
      }
      join(ssid);
    },
    'bluetooth-scan'() {
      checkBluetooth();
      const feeders = around.feeders.map(({ deviceId }) => ({ id: deviceId, name: deviceId }));
      return [{ id: 'headphones', name: 'Buds 3' }, ...feeders];
    },
    'bluetooth-connect'({ id }) {
      checkBluetooth();
      if (!around.feeders.some(({ deviceId }) => deviceId === id)) throw new Error('设备不在附近');
      return characteristics;
    },
    async 'bluetooth-write'({ id, characteristic, bytes }) {
      checkBluetooth();
      if (characteristic !== characteristics[0]!.id) throw new Error('该特征值不可写');
      const { isAcknowledged, notified } = await call<Written>(`radio/${id}/write`, {
        bytes: btoa(String.fromCharCode(...bytes)),
      });
      // A write without acknowledgement never settles, so the app waits as it would for a silent
      // device.
      if (!isAcknowledged) await new Promise(() => {});
      // The base64 text is decoded to one byte per character: "AQI=" becomes the bytes 1 and 2.
      return notified === undefined
        ? undefined
        : Uint8Array.from(atob(notified), (letter) => letter.charCodeAt(0));
    },
  };

  return {
    around: () => around,
    ssids,
    serve: async ({ kind, values }: Request): Promise<unknown> => parts[kind](values as never),

    /** Whatever is in reach now. A phone whose hotspot has gone returns to the network at home. */
    hear(next: RadioView): void {
      around = next;
      // With nothing in reach there is no home, and the phone keeps the network name it had.
      const [home] = ssids();
      if (home && !ssids().includes(settings.ssid)) join(home);
    },

    checkReach(ssid: string): void {
      if (!ssids().includes(ssid)) throw new Error(`There is no network "${ssid}".`);
    },

    /** On a feeder's hotspot there is nothing but the feeder. */
    isWithoutServer: () => settings.network === 'wifi' && isHotspot(settings.ssid),
  };
}
