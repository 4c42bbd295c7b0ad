import * as Location from 'expo-location';
import * as TaskManager from 'expo-task-manager';

import { expoPermission } from './permission';
import { type LocationApi, type Position } from './types';

const positionOf = ({ coords }: Location.LocationObject): Position => coords;

const following = { accuracy: Location.Accuracy.High, timeInterval: 5000 };

const TASK = 'location-updates';
let tellTask: ((places: Location.LocationObject[]) => unknown) | undefined;
TaskManager.defineTask<{ locations?: Location.LocationObject[] }>(TASK, async ({ data }) => {
  await tellTask?.(data.locations ?? []);
});

export const location: LocationApi = {
  ...expoPermission(Location.getForegroundPermissionsAsync, Location.requestForegroundPermissionsAsync),
  isOn: Location.hasServicesEnabledAsync,
  async currentPosition(isExact) {
    const accuracy = isExact ? Location.Accuracy.Highest : Location.Accuracy.Balanced;
    return positionOf(await Location.getCurrentPositionAsync({ accuracy }));
  },
  async lastPosition() {
    const last = await Location.getLastKnownPositionAsync();
    return last && positionOf(last);
  },
  async follow(listener) {
    const subscription = await Location.watchPositionAsync(following, (place) => listener(positionOf(place)));
    return () => subscription.remove();
  },
  async followInBackground(listener) {
    tellTask = listener;
    // Android shows it to the user, and so needs no further permission.
    const foregroundService = {
      notificationTitle: 'Drowsel',
      notificationBody: '正在使用位置信息',
      killServiceOnDestroy: true,
    };
    await Location.startLocationUpdatesAsync(TASK, { ...following, foregroundService });
    return () => {
      tellTask = undefined;
      Location.stopLocationUpdatesAsync(TASK).catch((error) => console.error('followInBackground', error));
    };
  },
};
