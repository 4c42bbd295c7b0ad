import { type AppConfig, type DeviceMember } from '#/records';

/** What a feeder needs to reach its home network and, through it, the server. */
export interface FeederNetwork {
  config: AppConfig | null;
  device_id: string;
  device_member: DeviceMember;
  ssid: string;
  password: string;
}

const BROKER_PORT = 1883;

/** The host alone, of an address with or without scheme, user, port and path. */
export function brokerHost(address = ''): string | undefined {
  const rest = address
    .replace(/^[a-z][a-z\d+.-]*:\/\//i, '')
    .replace(/^[^@\r\n]+@/, '')
    .replace(/^www\./i, '');
  return /^[^:/\r\n]+/.exec(rest)?.[0];
}

const newSeq = () => Math.random().toString(36).slice(2);

function parts({ config, device_id, device_member, ssid, password }: FeederNetwork) {
  const host = brokerHost(config?.data.mqtt_base_url);
  if (!host) throw new Error('no broker for the feeder');
  return {
    binding: {
      deviceID: device_id,
      mobileUuid: device_member.uuid,
      serviceUrls: `${host}:${BROKER_PORT}`,
      userId: String(device_member.data.siteuser_id),
    },
    network: { wifiSsid: ssid, wifiPwd: password },
  };
}

/** Feeders read the fields in this order. */
export function bluetoothMessage(values: FeederNetwork): Uint8Array {
  const { binding, network } = parts(values);
  const data = { ...binding, ...network, wifiSecurity: 2 };
  const message = { action: 'wifiNetworkConfigure', seq: newSeq(), qos: 1, data };
  return new TextEncoder().encode(JSON.stringify(message));
}

/** The body of the request to a feeder's own hotspot. */
export function hotspotRequest(values: FeederNetwork): string {
  const { binding, network } = parts(values);
  return JSON.stringify({ ...network, seq: newSeq(), ...binding });
}
