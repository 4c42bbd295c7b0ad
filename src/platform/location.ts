import * as Location from 'expo-location';

import { expoPermission } from './permission';
import { type LocationApi } from './types';

export const location: LocationApi = {
  ...expoPermission(Location.getForegroundPermissionsAsync, Location.requestForegroundPermissionsAsync),
  async currentPosition() {
    const { coords } = await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced });
    const { latitude, longitude, accuracy, speed } = coords;
    return { latitude, longitude, accuracy, speed };
  },
};
