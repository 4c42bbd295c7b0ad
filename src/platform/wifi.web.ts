import { absent } from './absent';
import { bench } from './bench';
import { type WifiApi } from './types';
import { webPermission } from './webPermissions';

const refuse = absent('可用的 Wi-Fi');
const location = webPermission('location');

const currentSsid = () => (bench.phone()?.network === 'wifi' ? bench.phone()?.ssid : undefined);

export const wifi: WifiApi = {
  currentSsid: async () => currentSsid() ?? refuse(),
  onSsidChange(listener) {
    let known = currentSsid();
    return bench.on('state', () => {
      const ssid = currentSsid();
      if (ssid && ssid !== known) listener(ssid);
      known = ssid;
    });
  },
  join: (ssid, password) => (bench.phone() ? bench.request('wifi-join', { ssid, password }) : refuse()),
  async nearby() {
    if ((await location.status()) !== 'granted') throw new Error('没有位置权限');
    return bench.phone() ? bench.request('wifi-scan', {}) : refuse();
  },
  whileOnWifi: (request) => request(),
};
