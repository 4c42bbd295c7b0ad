import { absent } from './absent';
import { bench } from './bench';
import { type WifiApi } from './types';
import { webPermission } from './webPermissions';

const refuse = absent('可用的 Wi-Fi');
const location = webPermission('location');

export const wifi: WifiApi = {
  async currentSsid() {
    const phone = bench.phone();
    return phone?.network === 'wifi' ? phone.ssid : refuse();
  },
  join: (ssid, password) => (bench.phone() ? bench.request('wifi-join', { ssid, password }) : refuse()),
  async nearby() {
    if ((await location.status()) !== 'granted') throw new Error('没有位置权限');
    return bench.phone() ? bench.request('wifi-scan', {}) : refuse();
  },
  whileOnWifi: (request) => request(),
};
