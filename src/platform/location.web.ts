import { bench } from './bench';
import { plainPosition } from './geolocation';
import { type LocationApi, type Position } from './types';
import { webPermission } from './webPermissions';

const FOLLOWING_MS = 5000;

const permission = webPermission('location');

async function currentPosition(): Promise<Position> {
  if ((await permission.status()) !== 'granted') throw new Error('not allowed to use location services');
  const position = bench.phone()?.position;
  if (position)
    return { ...position, accuracy: 20, altitude: null, altitudeAccuracy: null, heading: null, speed: 0 };
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject),
  );
  return plainPosition(coords);
}

async function follow(listener: (position: Position) => void) {
  const tell = () =>
    void currentPosition().then(listener, (error) => console.warn('[location]', String(error)));
  tell();
  const timer = setInterval(tell, FOLLOWING_MS);
  return () => clearInterval(timer);
}

export const location: LocationApi = {
  ...permission,
  isOn: async () => true,
  currentPosition,
  // A browser keeps none.
  lastPosition: async () => null,
  follow,
  followInBackground: (listener) => follow((coords) => listener([{ coords, timestamp: Date.now() }])),
};
