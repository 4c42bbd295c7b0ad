import { type AppConfig, brokerHost, type Device, type DeviceMember } from '#/records';

/** How a feeder reaches the server, and whose it is there. */
interface Binding {
  deviceID: string;
  /** The membership, not the phone. */
  mobileUuid: string;
  serviceUrls: string;
  userId: string;
}

const BROKER_PORT = 1883;

export function bindingOf({
  config,
  device,
  device_member,
}: {
  config: AppConfig | null;
  device: Device | null;
  device_member: DeviceMember | null;
}): Binding {
  const host = config && brokerHost(config.data);
  if (!host || !device || !device_member) throw new Error('the feeder could not reach its owner');
  return {
    deviceID: device.data.device_id,
    mobileUuid: device_member.uuid,
    serviceUrls: `${host}:${BROKER_PORT}`,
    userId: String(device_member.data.siteuser_id),
  };
}

const newSeq = () => Math.random().toString(36).slice(2);

/** What is written to a feeder over Bluetooth, its fields in this order. */
export function bluetoothMessage(binding: Binding, wifiSsid: string, wifiPwd: string): Uint8Array {
  const data = { ...binding, wifiSsid, wifiPwd, wifiSecurity: 2 };
  const message = { action: 'wifiNetworkConfigure', seq: newSeq(), qos: 1, data };
  return new TextEncoder().encode(JSON.stringify(message));
}

/** The body of the request to a feeder's own hotspot, its fields in this order. */
export const hotspotRequest = (binding: Binding, wifiSsid: string, wifiPwd: string): string =>
  JSON.stringify({ wifiSsid, wifiPwd, seq: newSeq(), ...binding });
