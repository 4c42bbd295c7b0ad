/*
 * Stands in for Bluetooth by sending scans, connections and writes to the bench as requests. Power
 * comes from the phone's state, and a connection ends when that goes off or the caller
 * disconnects. Without a bench the power reads as off.
 */
import { absent } from './absent';
import { bench } from './bench';
import { type BluetoothApi } from './types';
import { webPermission } from './webPermissions';

const ADVERTISE_MS = 500;

const refuse = absent('可用的蓝牙');
const nearbyDevices = webPermission('nearby');
const isOn = () => bench.phone()?.bluetooth ?? false;

export const bluetooth: BluetoothApi = {
  onPower(listener) {
    let known = isOn();
    // Reported a moment later, so the caller has its stop function before the listener first runs.
    queueMicrotask(() => listener(known));
    return bench.on('state', () => {
      // The message also comes for other changes of the phone, such as its network.
      if (isOn() === known) return;
      known = isOn();
      listener(known);
    });
  },

  async scan(onFound) {
    if (!bench.phone()) await refuse();
    if ((await nearbyDevices.status()) !== 'granted') throw new Error('没有蓝牙权限');
    const listen = async () => (await bench.request('bluetooth-scan', {})).forEach(onFound);
    // Awaited, so a failure of the first scan reaches the caller; the repeated ones fail silently.
    await listen();
    // Nothing is heard while Bluetooth is off.
    const timer = setInterval(() => void listen().catch(() => {}), ADVERTISE_MS);
    return () => clearInterval(timer);
  },

  async connect(id) {
    if (!bench.phone()) await refuse();
    const characteristics = await bench.request('bluetooth-connect', { id });
    const listeners = new Set<(bytes: Uint8Array) => void>();
    let isConnected = true;
    const ends = new Set<() => void>();
    const stopPower = bench.on('state', () => {
      if (!isOn()) end();
    });
    function end(): void {
      // Power off followed by a disconnect tells the listeners once.
      if (!isConnected) return;
      isConnected = false;
      stopPower();
      ends.forEach((listener) => listener());
    }

    return {
      characteristics,
      async write(to, bytes, pieceSize = bytes.length) {
        // 45 bytes in pieces of 20 go out as 20, 20 and 5. The connection is checked before each
        // piece, so a loss midway stops the rest.
        for (let at = 0; at < bytes.length; at += pieceSize) {
          if (!isConnected) throw new Error('蓝牙已断开');
          const piece = bytes.slice(at, at + pieceSize);
          const notified = await bench.request('bluetooth-write', {
            id,
            characteristic: to.id,
            bytes: piece,
          });
          // The reply doesn't name a characteristic, so every listener of this connection hears
          // it.
          if (notified) listeners.forEach((listener) => listener(notified));
        }
      },
      async onNotify(_from, listener) {
        listeners.add(listener);
        return () => void listeners.delete(listener);
      },
      onDisconnect(listener) {
        ends.add(listener);
        return () => void ends.delete(listener);
      },
      disconnect: async () => end(),
    };
  },
};
