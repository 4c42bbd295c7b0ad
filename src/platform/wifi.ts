import { type WifiApi } from './types';

/** What the library calls a network that tells no name. */
const HIDDEN = '(hidden SSID)';

const library = async () => (await import('react-native-wifi-reborn')).default;

export const wifi: WifiApi = {
  currentSsid: async () => (await library()).getCurrentWifiSSID(),
  join: async (ssid, password, isWep) =>
    (await library()).connectToProtectedSSID(ssid, password, isWep, false),
  nearby: async () => (await (await library()).loadWifiList()).filter(({ SSID }) => SSID !== HIDDEN),
  async whileOnWifi(request) {
    const manager = await library();
    await manager.forceWifiUsageWithOptions(true, { noInternet: true });
    try {
      return await request();
    } finally {
      await manager.forceWifiUsageWithOptions(false, { noInternet: false });
    }
  },
};
