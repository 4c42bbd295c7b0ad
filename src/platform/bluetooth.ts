import { absent } from './absent';
import { type BluetoothApi } from './types';

/** No module of this build reaches the phone's Bluetooth. */
const refuse = absent('可用的蓝牙');

export const bluetooth: BluetoothApi = { scan: refuse, connect: refuse };
