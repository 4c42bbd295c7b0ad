import { getCurrentPositionAsync } from 'expo-location';

import { bench } from './bench';
import { type LocationApi } from './types';
import { webPermission } from './webPermissions';

export const location: LocationApi = {
  ...webPermission('location'),
  async currentPosition() {
    const position = bench.phone()?.position;
    if (position) return { ...position, accuracy: 20, speed: 0 };
    const { latitude, longitude, accuracy, speed } = (await getCurrentPositionAsync()).coords;
    return { latitude, longitude, accuracy, speed };
  },
};
