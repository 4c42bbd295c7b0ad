import { absent } from './absent';
import { type WifiApi } from './types';

/** No module of this build reaches the phone's Wi-Fi. */
const refuse = absent('可用的 Wi-Fi');

export const wifi: WifiApi = { currentSsid: refuse, join: refuse, nearby: refuse };
