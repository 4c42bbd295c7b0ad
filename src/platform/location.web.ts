import { bench } from './bench';
import { type LocationApi, type Position } from './types';
import { webPermission } from './webPermissions';

const FOLLOWING_MS = 5000;

const permission = webPermission('location');

async function currentPosition(): Promise<Position> {
  if ((await permission.status()) !== 'granted') throw new Error('not allowed to use location services');
  const position = bench.phone()?.position;
  if (position) return { ...position, accuracy: 20, speed: 0 };
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject),
  );
  const { latitude, longitude, accuracy, speed } = coords;
  return { latitude, longitude, accuracy, speed };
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
  followInBackground: (listener) => follow((position) => listener([position])),
};
