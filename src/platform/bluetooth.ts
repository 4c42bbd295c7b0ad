/*
 * Reaches Bluetooth devices through react-native-ble-manager, which is loaded and started at first
 * use and then shared. Listening for power, scanning and connecting all wait for that start. The
 * library reports events of all devices together, so a connection picks out its own by the
 * device's id. Its services are retrieved before the connection is handed over, so the caller can
 * write and listen at once.
 */
import type bleManager from 'react-native-ble-manager';

import { type BluetoothApi } from './types';

type Library = typeof bleManager;

/** Largest packet that is asked for, in bytes. */
const PACKET_SIZE = 512;

let started: Promise<Library> | undefined;

async function start(): Promise<Library> {
  const { default: library } = await import('react-native-ble-manager');
  await library.start();
  return library;
}

/**
 * Keeps the promise rather than its result, so callers that arrive during the start share it. A
 * failed start is forgotten, and the next call tries again.
 */
function library(): Promise<Library> {
  started ??= start().catch((error) => {
    started = undefined;
    throw error;
  });
  return started;
}

/** The library shortens the ids of the common characteristics when it lists them, and not when they speak. */
const longId = (id: string) => (id.length === 4 ? `0000${id}-0000-1000-8000-00805f9b34fb` : id);

/** The phone has one scan; it lasts as long as anybody listens to it. */
let scans = 0;

export const bluetooth: BluetoothApi = {
  onPower(listener) {
    // Unknown at first, so the first "on" or "off" is passed on. After that repeats are dropped,
    // as another listener's check reports the state here, too.
    let known: boolean | undefined;
    const subscription = library().then((ble) => {
      const updates = ble.onDidUpdateState(({ state }) => {
        // States in between don't count: "on", "turning_off", "off" reaches the listener as true,
        // then false.
        if (state !== 'on' && state !== 'off') return;
        const isOn = state === 'on';
        if (isOn !== known) listener(isOn);
        known = isOn;
      });
      // Reports the state to all who listen.
      void ble.checkState();
      return updates;
    });
    subscription.catch((error: unknown) => console.warn('[bluetooth]', error));
    // Waits for the subscription, so stopping before the library is ready still removes it.
    return () => void subscription.then((updates) => updates.remove()).catch(() => {});
  },

  async scan(onFound) {
    const ble = await library();
    if ((await ble.checkState()) !== 'on') throw new Error('蓝牙未开启');
    const found = ble.onDiscoverPeripheral((device) => onFound({ ...device, name: device.name ?? '' }));
    // Counted before the scan starts, so a second caller sees 2 and joins the one that runs. A
    // failed start takes its count back through `stop`.
    scans += 1;
    const stop = () => {
      found.remove();
      scans -= 1;
      if (scans === 0) ble.stopScan().catch((error: unknown) => console.warn('[bluetooth]', error));
    };
    try {
      if (scans === 1) await ble.scan();
    } catch (error) {
      stop();
      throw error;
    }
    return stop;
  },

  async connect(id) {
    const ble = await library();
    await ble.connect(id);
    // The device is connected from here on, so a failure has to disconnect it. An error of that
    // disconnect is swallowed, and the caller gets the first one.
    try {
      await ble.requestMTU(id, PACKET_SIZE);
      const { characteristics = [] } = await ble.retrieveServices(id);
      return {
        characteristics: characteristics.map(({ service, characteristic, properties }) => ({
          service,
          id: characteristic,
          canWrite: Boolean(properties.Write),
          canNotify: Boolean(properties.Notify),
        })),
        write: (to, bytes, pieceSize = bytes.length) =>
          ble.write(id, to.service, to.id, [...bytes], pieceSize),
        async onNotify(from, listener) {
          // Listens before notifications are switched on, so the first value isn't missed.
          const updates = ble.onDidUpdateValueForCharacteristic(({ peripheral, characteristic, value }) => {
            // A `from.id` of "2a19" is compared as "00002a19-0000-1000-8000-00805f9b34fb"; an id
            // that is long already stays as it is.
            if (peripheral === id && characteristic === longId(from.id)) listener(Uint8Array.from(value));
          });
          await ble.startNotification(id, from.service, from.id);
          return () => updates.remove();
        },
        onDisconnect(listener) {
          const ends = ble.onDisconnectPeripheral(({ peripheral }) => {
            if (peripheral === id) listener();
          });
          return () => ends.remove();
        },
        disconnect: () => ble.disconnect(id),
      };
    } catch (error) {
      await ble.disconnect(id).catch(() => {});
      throw error;
    }
  },
};
